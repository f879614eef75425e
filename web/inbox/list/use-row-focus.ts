import { type FocusEvent, type KeyboardEvent, useEffect, useRef, useState } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { findLeftConversation, forgetLeftConversation } from "../narrow/use-narrow-layout";

const STEPS: Partial<Record<string, (at: number, count: number) => number>> = {
  ArrowDown: (at, count) => Math.min(at + 1, count - 1),
  ArrowUp: (at) => Math.max(at - 1, 0),
  Home: () => 0,
  End: (_, count) => count - 1,
};

const getRow = (target: EventTarget) => (target instanceof Element ? target.closest<HTMLElement>("[data-row]") : null);

/** Long enough for the rows at the new position to be rendered. */
const SCROLL_END_DELAY = 50;

/** The library measures its first rows before it shows them, and nothing hidden takes the focus. */
function focusRow(row: Element): void {
  if (getComputedStyle(row).visibility === "hidden") requestAnimationFrame(() => focusRow(row));
  else row.querySelector("button")?.focus();
}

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
  const [focused, setFocused] = useState<{ id: string | undefined; selectedId: string | undefined }>();
  const [sightedId, setSightedId] = useState<string>();
  const focusedId = focused?.selectedId === selectedId ? focused?.id : undefined;
  const [leftId] = useState(() => findLeftConversation(shownIds));
  const wantedId =
    [focusedId, selectedId, leftId].find((id) => id !== undefined && shownIds.includes(id)) ?? shownIds[0];

  const findRow = (id = "") => container.current?.querySelector<HTMLElement>(`[data-row="${CSS.escape(id)}"]`);

  /** Makes the first row in sight the tab stop while the wanted one isn't rendered. */
  function checkStop(): void {
    if (findRow(wantedId)) {
      // Setting the same value would make the next navigation render the list once more.
      if (sightedId !== undefined) setSightedId(undefined);
      return;
    }
    const { top = 0 } = container.current?.getBoundingClientRect() ?? {};
    const rows = [...(container.current?.querySelectorAll<HTMLElement>("[data-row]") ?? [])];
    const firstInSight = rows.find((row) => row.getBoundingClientRect().top >= top);
    setSightedId(firstInSight?.dataset.row);
  }
  const checkStopLater = useDebouncedCallback(checkStop, SCROLL_END_DELAY);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another stop can be out of sight, too.
  useEffect(checkStopLater, [wantedId]);

  useMountEffect(() => {
    forgetLeftConversation();
    if (leftId) focusIndex(shownIds.indexOf(leftId));
  });

  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    const step = STEPS[event.key];
    const row = getRow(event.target);
    // With Alt, the arrows open the neighbouring conversation.
    if (!step || !row || event.altKey || event.defaultPrevented) return;
    event.preventDefault();
    focusIndex(step(shownIds.indexOf(row.dataset.row ?? ""), shownIds.length));
  }

  function focusIndex(index: number): void {
    const target = findRow(shownIds[index]);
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

  /** Scrolls to a row, which takes over the focus if another row has it. */
  function revealRow(index: number): void {
    if (container.current?.contains(document.activeElement)) focusIndex(index);
    else scrollToRow(index);
  }

  return {
    revealRow,
    tabStopId: sightedId ?? wantedId,
    rowRef: handleRowRendered,
    containerProps: {
      ref: container,
      onKeyDown: handleKeyDown,
      onScrollCapture: () => checkStopLater(),
      onFocus({ target }: FocusEvent) {
        // A click selects its row, which then is the stop anyway.
        if (target.matches(":focus-visible")) setFocused({ id: getRow(target)?.dataset.row, selectedId });
      },
    },
  };
}
