import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import type { SettingsModals } from "./settings-modals";
import { useSettingsStore } from "./use-settings-store";

/**
 * A slice of the settings store, for the screen that renders its dialogs. Leaving the screen, as with the browser's
 * back button, closes the open dialog; the store would otherwise show it again on the next visit.
 */
export function useSettingsModals<Name extends keyof SettingsModals>(name: Name): SettingsModals[Name] {
  const slice = useSettingsStore((state: SettingsModals) => state[name]);
  useUnmountEffect(slice.closeModal);
  return slice;
}
