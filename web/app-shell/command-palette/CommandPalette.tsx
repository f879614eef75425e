/*
 * Renders the search button of the top bar and, while the store has the palette visible, the
 * floating dialog below it. The button, a click outside and a failure to load all close it through
 * the store's `setVisible`, which clears the search as well. The field is mounted together with
 * the dialog, while the results load behind a boundary of their own.
 */
import { autoUpdate, offset, shift, size, useFloating } from "@floating-ui/react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { showToast } from "@/design-system/toast/toasts";
import { isMacOS } from "@/foundation/keyboard/platform";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { Search } from "@/icons/lib/Search";
import styles from "./CommandPalette.module.css";
import { CommandPaletteDialog } from "./CommandPaletteDialog";
import { CommandPaletteSearch } from "./CommandPaletteSearch";
import { useCommandPaletteStore } from "./command-palette-store";
import { usePaletteShortcut } from "./use-palette-shortcut";

/**
 * They know the screens of every section, so they aren't loaded before the palette is opened. Its field is there at
 * once, and takes what is typed meanwhile.
 */
const CommandPaletteResults = lazyWithRetry(
  async () => (await import("./results/CommandPaletteResults")).CommandPaletteResults,
);

/**
 * Pixels kept free beside and below the palette.
 */
const EDGE_MARGIN = 8;
const MAX_WIDTH = 640;

/**
 * Called when the results fail to load or render. It closes the palette, because a field without
 * results would lead nowhere, and reads the store directly since it runs outside of rendering.
 */
function handleError(error: unknown): void {
  logError("Failed to open the search:", error);
  showToast({ kind: "error", content: "Couldn't open the search. Check your connection and try again." });
  useCommandPaletteStore.getState().setVisible(false);
}

/** Searches the whole application, from the top bar. */
export function CommandPalette() {
  const { visible, setVisible } = useCommandPaletteStore();
  usePaletteShortcut();
  const { refs, floatingStyles } = useFloating({
    open: visible,
    placement: "bottom",
    strategy: "fixed",
    whileElementsMounted: autoUpdate,
    middleware: [
      offset(6),
      shift({ padding: EDGE_MARGIN }),
      size({
        // Writes to the element itself, so a resize needs no render. A window of 500 pixels gives
        // a width of 484, one of 1200 gives 640, and 600 pixels of free height leave 592.
        apply({ availableHeight, elements }) {
          const width = Math.min(window.innerWidth - 2 * EDGE_MARGIN, MAX_WIDTH);
          Object.assign(elements.floating.style, {
            width: `${width}px`,
            maxHeight: `${availableHeight - EDGE_MARGIN}px`,
          });
        },
      }),
    ],
  });
  // The button counts as inside. It toggles the palette itself, and closing here first could make
  // the same click open it again.
  useClickOutside([refs.domReference, refs.floating], () => setVisible(false), visible);
  return (
    <>
      <button
        ref={refs.setReference}
        type="button"
        className={styles.trigger}
        aria-haspopup="dialog"
        aria-expanded={visible}
        onClick={() => setVisible(!visible)}
      >
        <Icon source={Search} size="small" />
        <span className={styles.trigger__label}>Search</span>
        <span aria-hidden>
          <KeyboardShortcut shortcut={[isMacOS ? "Command" : "Ctrl", "K"]} kind="subtle" />
        </span>
      </button>
      {visible && (
        <CommandPaletteDialog setFloating={refs.setFloating} floatingStyles={floatingStyles}>
          <CommandPaletteSearch />
          <ContentBoundary onError={handleError}>
            <CommandPaletteResults />
          </ContentBoundary>
        </CommandPaletteDialog>
      )}
    </>
  );
}
