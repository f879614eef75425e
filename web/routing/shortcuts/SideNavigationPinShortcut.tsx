/*
 * Renders nothing and binds two shortcuts to one handler, which flips the pinned state of the app
 * frame around it.
 */
import { useMemo } from "react";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { guardShortcutHandler } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { useLatest } from "@/foundation/react/use-latest";

/** Binds the shortcut that pins or unpins the side navigation. */
export function SideNavigationPinShortcut() {
  const frame = useAppFrame();
  // The handler is created once and reads the frame through this ref, so each key press sees the
  // current pinned state.
  const latest = useLatest(frame);
  const isEnabled = !frame.isFloatingSideNavigationEnabled && frame.mode !== "restricted";
  const toggle = useMemo(
    () =>
      guardShortcutHandler(() => {
        const { isNavigationPinned, setIsNavigationPinned, setUnpinnedNavigationVisibility } = latest.current;
        // Unpinning also resets the visibility used while unpinned, so the navigation doesn't stay
        // open as a floating one.
        if (isNavigationPinned) setUnpinnedNavigationVisibility(false);
        setIsNavigationPinned(!isNavigationPinned);
      }),
    [latest],
  );
  // The guard decides whether the key's own effect is prevented.
  useShortcut(ShortcutName.ToggleSideNavigationPin, toggle, isEnabled, false);
  useShortcut(ShortcutName.ToggleSideNavigationPinWithModifier, toggle, isEnabled, false);
  return null;
}
