import { type FocusEvent, type KeyboardEvent, useRef, useState } from "react";

const STEPS: Partial<Record<string, (at: number, count: number) => number>> = {
  ArrowDown: (at, count) => Math.min(at + 1, count - 1),
  ArrowUp: (at) => Math.max(at - 1, 0),
  Home: () => 0,
  End: (_, count) => count - 1,
};

const getRow = (target: EventTarget) => (target instanceof Element ? target.closest<HTMLElement>("[data-row]") : null);

const focusRow = (row: Element) => row.querySelector("button")?.focus();

/**
 * Makes a virtualized list one tab stop, whose rows the arrow keys move through. Each row needs `rowRef` and its id in
 * `data-row`.
 */
export function useRowFocus(
  shownIds: readonly string[],
  selectedId: string | undefined,
  scrollToRow: (index: number) => void,
) {
  const container = useRef<HTMLDivElement>(null);
  const awaitedId = useRef<string>(undefined);
  const [focusedId, setFocusedId] = useState<string>();

  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    const step = STEPS[event.key];
    const row = getRow(event.target);
    // With Alt, the arrows open the neighbouring conversation.
    if (!step || !row || event.altKey || event.defaultPrevented) return;
    event.preventDefault();
    const index = step(shownIds.indexOf(row.dataset.row ?? ""), shownIds.length);
    const target = container.current?.querySelector(`[data-row="${CSS.escape(shownIds[index] ?? "")}"]`);
    if (target) {
      focusRow(target);
    } else {
      awaitedId.current = shownIds[index];
      scrollToRow(index);
    }
  }

  /** Focuses a row that the keyboard moved to before it was rendered. */
  function handleRowRendered(renderedRow: HTMLElement | null): void {
    if (renderedRow?.dataset.row === undefined || renderedRow.dataset.row !== awaitedId.current) return;
    awaitedId.current = undefined;
    focusRow(renderedRow);
  }

  return {
    tabStopId: [focusedId, selectedId].find((id) => id !== undefined && shownIds.includes(id)) ?? shownIds[0],
    rowRef: handleRowRendered,
    containerProps: {
      ref: container,
      onKeyDown: handleKeyDown,
      onFocus: ({ target }: FocusEvent) => setFocusedId(getRow(target)?.dataset.row),
    },
  };
}
