/*
 * Serves the notification settings page and redirects to the settings root whoever may not open
 * it.
 */
import { Page } from "@/design-system/page/Page";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { NotificationSettings } from "./NotificationSettings";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Notifications | Settings", description: "Choose how you hear of chats and tickets." },
};

export default function NotificationsPage() {
  // The hook returns a checking function, which is then called with this page's path. Returning
  // here keeps the settings, and the queries they start, from rendering.
  if (!useMayOpenSettings()(SettingsPaths.NOTIFICATIONS)) return <Redirect to={SettingsPaths.ROOT} />;
  return (
    <Page title="Notifications" width="form-md">
      <NotificationSettings />
    </Page>
  );
}
