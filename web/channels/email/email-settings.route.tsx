/*
 * Frames the email settings: the title, the tabs and the guide button stay in place while the open
 * tab's route renders in the outlet. The active tab also decides which part of the guide the
 * button opens, and RestrictSettings wraps the whole page.
 */
import { Outlet } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Page } from "@/design-system/page/Page";
import { Book } from "@/icons/lib/Book";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { EmailSettingsTab, emailChannelHelpLinks, emailSettingsTabs } from "./email-settings";
import { EmailTableSkeleton } from "./table/EmailTable";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Email | Settings", description: "Turn emails into tickets and reply from your own address." },
};

export default function EmailSettingsLayout() {
  const { items, activeTab } = useSettingsTabItems(emailSettingsTabs);
  // When no tab is active, the forwarding guide is used. The entries are functions, hence the call
  // at the end.
  const guideUrl = emailChannelHelpLinks[activeTab?.area ?? EmailSettingsTab.FORWARDING]();
  return (
    <RestrictSettings>
      <Page
        title="Email"
        tabs={items}
        skeleton={<EmailTableSkeleton />}
        actions={
          <Button size="sm" icon={Book} href={guideUrl} target="_blank" rel="noopener noreferrer">
            Read the guide
          </Button>
        }
      >
        <Outlet />
      </Page>
    </RestrictSettings>
  );
}
