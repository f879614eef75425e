import { type KeyboardEvent, useRef } from "react";
import { getTabbable } from "@/design-system/focus/tabbable";

const findTabbableAfter = (grid: HTMLElement) =>
  getTabbable(grid.closest("[role=dialog]") ?? document.body).find(
    (element) => grid.compareDocumentPosition(element) === Node.DOCUMENT_POSITION_FOLLOWING,
  );

/** Lets the browser's own Tab start from the end of the grid, so that it leaves instead of entering the next column. */
function focusGridEnd(grid: HTMLElement): void {
  const end = Object.assign(document.createElement("span"), { tabIndex: -1 });
  grid.after(end);
  end.focus({ preventScroll: true });
  setTimeout(() => end.remove());
}

/** Makes Tab follow the reading order of cards that the document holds column by column. `ids` are their element ids. */
export function useGridTabNavigation(ids: readonly string[], cardSelector: string) {
  const gridRef = useRef<HTMLDivElement>(null);

  function handleKeyDown(event: KeyboardEvent) {
    const [grid, focused] = [gridRef.current, document.activeElement];
    if (event.key !== "Tab" || !grid?.contains(focused)) return;
    const card = focused?.closest<HTMLElement>(cardSelector);
    const index = card ? ids.indexOf(card.id) : -1;
    if (!card || index < 0) return;
    const findCard = (at: number) =>
      [...grid.querySelectorAll<HTMLElement>(cardSelector)].find(({ id }) => id === ids[at]);

    if (event.shiftKey) {
      const previous = focused === card ? findCard(index - 1) : undefined;
      if (!previous) return;
      event.preventDefault();
      previous.focus({ preventScroll: true });
      previous.scrollIntoView({ block: "nearest", behavior: "instant" });
      // A card reveals its controls only once it has the focus.
      requestAnimationFrame(() => document.activeElement === previous && getTabbable(previous).at(-1)?.focus());
    } else if (focused === (getTabbable(card).at(-1) ?? card)) {
      const next = findCard(index + 1) ?? findTabbableAfter(grid);
      if (!next) return focusGridEnd(grid);
      event.preventDefault();
      next.focus();
    }
  }

  return { gridRef, handleKeyDown };
}
