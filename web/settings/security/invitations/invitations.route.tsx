/*
 * Route for the invitations page: its loader starts two queries early, and the page renders
 * InvitationSettingsForm inside RestrictSettings.
 */
import { Page } from "@/design-system/page/Page";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { loginMethodsQuery } from "@/services/accounts/organizations/organizations.get-login-methods";
import { whitelistedDomainsQuery } from "@/services/accounts/organizations/organizations.whitelisted-domains";
import { InvitationSettingsForm } from "./InvitationSettingsForm";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Invitations | Settings", description: "Choose who can invite teammates, and who can join." },
};

/**
 * The prefetches aren't awaited, so they don't hold up the navigation. If the domains are still on
 * their way when InvitationSettingsForm renders, its suspense query waits for them.
 */
export function loader(): null {
  void whitelistedDomainsQuery.prefetch();
  void loginMethodsQuery.prefetch();
  return null;
}

export default function InvitationsPage() {
  return (
    <RestrictSettings>
      <Page title="Invitations" width="form-md">
        <InvitationSettingsForm />
      </Page>
    </RestrictSettings>
  );
}
