/*
 * Picks out the installed apps that are not integrated chat channels, as a hook for components and
 * as an async function for code outside React.
 */
import { applicationQuery, ensureInstalledApplications } from "@/services/applications/applications.list-installed";
import { listVisibleApps } from "@/services/applications/installed-apps";
import { useInstalledApps } from "@/services/applications/use-installed-apps";
import { isNotIntegratedChannelApp } from "@/services/configuration/properties/integrated-chat-channel";

/** The applications with pages of their own. Channels have theirs in the settings. Suspends. */
export const useSideNavigationApps = () =>
  useInstalledApps({ withSideNavFilter: true }).filter(isNotIntegratedChannelApp);

/**
 * Waits for the ids, then reads each application by id; one that can't be read drops out through
 * `?? []`. Resolves to undefined when no app is left.
 */
export async function findFirstApp() {
  const ids = await ensureInstalledApplications();
  const apps = ids.flatMap((id) => applicationQuery.read(id) ?? []);
  return listVisibleApps(apps, true).find(isNotIntegratedChannelApp);
}
