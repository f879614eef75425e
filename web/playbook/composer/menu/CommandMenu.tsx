/*
 * Places the menu at a rectangle on the screen and decides which panel fills it: search results
 * when an insertion has a query, browsing otherwise. Both panels report a CommandMenuItem, which
 * is turned into a chip here, so the callers deal with chips alone. The refs to the two panels are
 * held here because closing has to take both into account.
 */
import { autoUpdate, flip, offset, shift, size, useFloating } from "@floating-ui/react";
import { useLayoutEffect, useRef } from "react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import type { SkillChip } from "../skill-chip";
import { useCatalogueItems } from "../use-catalogue-items";
import { BrowsePanel } from "./BrowsePanel";
import { type CommandMenuIntent, type CommandMenuItem, groupCommandItems, toChip } from "./command-items";
import styles from "./command-menu.module.css";
import { SearchPanel } from "./SearchPanel";
import { useCloseOutside } from "./use-close-outside";

/**
 * Pixels kept free between the menu and the edges of the viewport.
 */
const MARGIN = 8;

interface CommandMenuProps {
  /** Where the caret or the chip is on the screen. */
  referenceRect: DOMRect | undefined;
  editorElement: Element | null;
  intent: CommandMenuIntent;
  /**
   * The text after the slash. Left out or empty, it leads to browsing.
   */
  query?: string;
  onSelect: (chip: SkillChip) => void;
  onClose: () => void;
}

/** Offers the triggers and actions of the catalogue. The focus stays in the text. */
export function CommandMenu({ referenceRect, editorElement, intent, query = "", onSelect, onClose }: CommandMenuProps) {
  const catalogue = useCatalogueItems();
  const panel = useRef<HTMLDivElement>(null);
  // Filled by BrowsePanel and null during a search.
  const itemsPanel = useRef<HTMLDivElement>(null);
  const { refs, floatingStyles, isPositioned } = useFloating({
    placement: "top-start",
    strategy: "fixed",
    open: true,
    middleware: [
      offset(4),
      flip({ padding: MARGIN }),
      shift({ padding: MARGIN }),
      size({
        padding: MARGIN,
        // Passes the free height to the stylesheet as a variable. It comes after flip and shift,
        // so it is measured for the side that was chosen.
        apply: ({ availableHeight, elements }) =>
          elements.floating.style.setProperty("--available-height", `${availableHeight}px`),
      }),
    ],
    whileElementsMounted: autoUpdate,
  });
  // The caret has no element of its own, so the position is taken from a virtual reference that
  // returns the stored rectangle. A new rectangle sets a new reference and moves the menu.
  useLayoutEffect(
    () => refs.setPositionReference({ getBoundingClientRect: () => referenceRect ?? new DOMRect() }),
    [refs, referenceRect],
  );
  // The items panel sits in a portal of its own, outside this panel in the DOM, so both elements
  // are handed over along with the editor.
  useCloseOutside([panel, itemsPanel], editorElement, onClose);
  // Nothing is shown for an empty catalogue. The return stands after the hooks, which must run in
  // the same order on every render.
  if (catalogue.length === 0) return null;

  const select = (item: CommandMenuItem) => onSelect(toChip(item));
  // Keying the search by its query mounts it anew with every typed letter, which puts the
  // highlight back on the first result. Browsing has no key and keeps its state.
  return (
    <FloatingPortal>
      <div ref={refs.setFloating} className={styles.menu} style={floatingStyles} data-positioned={isPositioned}>
        <div ref={panel} role="dialog" aria-label="Commands" className={styles.panel}>
          {intent.type === "insert" && query ? (
            <SearchPanel
              key={query}
              groups={groupCommandItems(catalogue, ["trigger", "task"])}
              query={query}
              intent={intent}
              onSelect={select}
              onClose={onClose}
            />
          ) : (
            <BrowsePanel
              catalogue={catalogue}
              intent={intent}
              isPositioned={isPositioned}
              itemsPanel={itemsPanel}
              onSelect={select}
              onClose={onClose}
            />
          )}
        </div>
      </div>
    </FloatingPortal>
  );
}
