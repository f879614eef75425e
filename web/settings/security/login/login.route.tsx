/*
 * Route for the login settings page, which shows LoginMethodsForm inside RestrictSettings. It has
 * no loader, so the form starts its own queries when it renders.
 */
import { Page } from "@/design-system/page/Page";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { LoginMethodsForm } from "./LoginMethodsForm";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Login | Settings", description: "Choose how teammates log in." },
};

export default function LoginPage() {
  return (
    <RestrictSettings>
      <Page title="Login" description="Choose how teammates log in to your organization." width="form-sm">
        <LoginMethodsForm />
      </Page>
    </RestrictSettings>
  );
}
