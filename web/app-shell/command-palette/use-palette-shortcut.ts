import { useEffect } from "react";
import { isCommandK, isModalOpen } from "@/foundation/keyboard/guard-shortcut-handler";
import { useCommandPaletteStore } from "./command-palette-store";

/** Opens and closes the search of the whole application with Ctrl+K. */
export function usePaletteShortcut(): void {
  useEffect(() => {
    function handleKey(event: KeyboardEvent): void {
      // The message boxes use the same keys for links.
      if (event.defaultPrevented || !isCommandK(event)) return;
      event.preventDefault();
      const { visible, setVisible } = useCommandPaletteStore.getState();
      if (!event.repeat && (visible || !isModalOpen())) setVisible(!visible);
    }
    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, []);
}
