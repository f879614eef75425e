import { RouteButton } from "@/design-system/button/RouteButton";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { IntegrationsPaths } from "@/foundation/paths/api-access-paths";
import { appPaths } from "@/foundation/paths/app-paths";
import { Apps } from "@/icons/lib/Apps";
import { Redirect } from "@/routing/Redirect";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { getAppSlug } from "@/services/applications/installed-apps";
import { useSideNavigationApps } from "./use-side-navigation-apps";

export const handle: RouteHandle = { pageTitle: { title: "Apps", description: "The apps of your workspace." } };

export default function FirstAppRedirect() {
  const mayOpenSettings = useMayOpenSettings();
  const [first] = useSideNavigationApps();
  if (first) return <Redirect to={appPaths.getOverview(getAppSlug(first))} />;
  return (
    <Page title="Apps" fill>
      <EmptyState
        centered
        icon={<Icon source={Apps} />}
        title="No apps installed"
        description="Apps add their own pages to your workspace, and details to your conversations."
        actions={
          mayOpenSettings(IntegrationsPaths.DIRECTORY) && (
            <RouteButton to={IntegrationsPaths.DIRECTORY}>Browse integrations</RouteButton>
          )
        }
      />
    </Page>
  );
}
