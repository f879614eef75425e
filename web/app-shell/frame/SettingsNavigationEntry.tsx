/*
 * Renders the navigation entry that leads to the settings, with an alert badge while something
 * there needs attention.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import { Settings } from "@/icons/lib/Settings";
import { SettingsFilled } from "@/icons/lib/SettingsFilled";
import { listSettingsItems } from "@/routing/settings/settings-navigation";
import { useVisibleSettingsNavigation } from "@/routing/settings/use-visible-settings-navigation";
import { NavigationItem } from "./NavigationItem";
import { useSettingsNeedAttention } from "./use-settings-need-attention";

/**
 * Both constants live outside the component, so each render passes the same objects on.
 */
const ICONS = { default: Settings, active: SettingsFilled };
const ATTENTION = { type: "alert" } as const;

/** Absent for a viewer who may open none of the settings. Suspends until the permissions are known. */
export function SettingsNavigationEntry() {
  // Read before the early return, since hooks have to run in the same order on every render.
  const needAttention = useSettingsNeedAttention();
  if (listSettingsItems(useVisibleSettingsNavigation()).length === 0) return null;
  return (
    <NavigationItem
      id="settings"
      label="Settings"
      path={AppPaths.settings.base}
      icons={ICONS}
      badge={needAttention ? ATTENTION : undefined}
    />
  );
}
