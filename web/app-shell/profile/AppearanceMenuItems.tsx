/*
 * Provides the appearance entries of the profile menu: the choice of theme and the switch for
 * navigation labels. Each reads its value from a store and writes the new one back there, so
 * neither keeps a state of its own. Both leave the menu open after a click, and the user sees the
 * result at once.
 */
import { RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import type { Theme } from "@/foundation/theme/theme.types";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import type { IconComponent } from "@/icons/icon-component";
import { DeviceDesktop } from "@/icons/lib/DeviceDesktop";
import { LightMode } from "@/icons/lib/LightMode";
import { NightMode } from "@/icons/lib/NightMode";
import { track } from "@/services/analytics/analytics.instance";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import styles from "./ProfileMenu.module.css";
import { MenuCaption, SwitchMenuItem } from "./SwitchMenuItem";

/**
 * Makes a new component type with each call, so call it outside of rendering, as `THEMES` does.
 * Otherwise React would remount the icon on every render. The style comes after the props and
 * replaces one passed in.
 */
const filled =
  (Source: IconComponent): IconComponent =>
  (props) => <Source {...props} style={{ fill: "currentColor" }} />;

/**
 * The system theme has the same icon in both states.
 */
const THEMES: { id: Theme; label: string; icon: IconComponent; activeIcon: IconComponent }[] = [
  { id: "light", label: "Light theme", icon: LightMode, activeIcon: filled(LightMode) },
  { id: "dark", label: "Dark theme", icon: NightMode, activeIcon: filled(NightMode) },
  { id: "system", label: "System theme", icon: DeviceDesktop, activeIcon: DeviceDesktop },
];

export function ThemeChoice() {
  const { theme, setTheme } = useThemeStore();
  return (
    <RichMenuItem keepOpenOnClick>
      <MenuCaption>Choose theme</MenuCaption>
      <div className={styles.controls}>
        <SegmentedControl
          size="sm"
          currentId={theme}
          onButtonClick={(id) => setTheme(id as Theme)}
          buttons={THEMES.map(({ id, label, icon, activeIcon }) => ({
            id,
            ariaLabel: label,
            tooltipContent: label,
            closeTooltipOnTriggerBlur: true,
            icon: id === theme ? activeIcon : icon,
            "data-testid": `${id}-theme-button`,
          }))}
        />
      </div>
    </RichMenuItem>
  );
}

export function MenuLabelsSwitch() {
  const isShown = useUiPreferencesStore((state) => state.showNavigationLabels);

  function toggle(): void {
    // Reports the state after the click: with the labels shown, it sends "off".
    track().navigationLabelsToggled({ toggle: isShown ? "off" : "on" });
    // Reads the setter at the click, so the component subscribes only to the value it shows.
    useUiPreferencesStore.getState().setShowNavigationLabels(!isShown);
  }

  return (
    <SwitchMenuItem label="Show menu labels" on={isShown} onChange={toggle} switchTestId="navigation-labels-switch" />
  );
}
