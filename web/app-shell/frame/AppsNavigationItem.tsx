/*
 * Shows the link to the applications in the navigation rail if useSideNavigationApps returns at
 * least one.
 */
import { appPaths } from "@/foundation/paths/app-paths";
import { Apps } from "@/icons/lib/Apps";
import { AppsFilled } from "@/icons/lib/AppsFilled";
import { useSideNavigationApps } from "@/integrations/apps/side-navigation-apps";
import { NavigationItem } from "./NavigationItem";

/**
 * Kept outside the component, so that every render passes the same object.
 */
const ICONS = { default: Apps, active: AppsFilled };

/** Absent while no application has pages of its own. Suspends. */
export function AppsNavigationItem() {
  if (useSideNavigationApps().length === 0) return null;
  return <NavigationItem id="apps" label="Apps" path={appPaths.root} icons={ICONS} />;
}
