/*
 * Handles the apps section when no application has been chosen. The loader redirects to the
 * overview of the first application, so the page below it is reached only when there is none.
 */
import { redirect } from "react-router";
import { RouteButton } from "@/design-system/button/RouteButton";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { IntegrationsPaths } from "@/foundation/paths/api-access-paths";
import { appPaths } from "@/foundation/paths/app-paths";
import { Apps } from "@/icons/lib/Apps";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { getAppSlug } from "@/services/applications/installed-apps";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { findFirstApp } from "./side-navigation-apps";

export const handle: RouteHandle = { pageTitle: { title: "Apps", description: "The apps of your workspace." } };

/**
 * Redirecting from the loader happens before anything renders, which spares users with
 * applications a flash of the empty state.
 */
export const loader = signedInLoader(async () => {
  // The first application comes from the side navigation's module, and a missing one lets the
  // route render.
  const first = await findFirstApp();
  return first ? redirect(appPaths.getOverview(getAppSlug(first))) : null;
});

export default function NoApps() {
  // The button to the directory shows only to those who may open that settings page; others see
  // the explanation without an action.
  const mayOpenSettings = useMayOpenSettings();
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
