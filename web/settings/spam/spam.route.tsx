/*
 * Frames the spam settings: title, description and tabs stay in place while the outlet shows the
 * list of the current child route. Two guards wrap the page, so neither the frame nor a list is
 * shown without passing them.
 */
import { Outlet } from "react-router";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { Page } from "@/design-system/page/Page";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { spamTabs } from "./spam.tabs";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Spam | Settings", description: "Manage trusted and blocked senders." },
};

export default function SpamSettingsLayout() {
  // The tab definitions go through the shared hook, which returns the items in the form that Page
  // takes.
  const { items } = useSettingsTabItems(spamTabs);
  const description = (
    <>
      Prevent spam situations. Manage email addresses or email domains using trusted and blocked lists.{" "}
      <ExternalLink href={helpArticleUrl("managing-spam")}>Learn more</ExternalLink>
    </>
  );
  // The migration guard is the outer one, so its condition is settled before the access check is
  // rendered.
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt">
      <RestrictSettings>
        <Page title="Spam" description={description} tabs={items}>
          <Outlet />
        </Page>
      </RestrictSettings>
    </MigrationSettingsGuard>
  );
}
