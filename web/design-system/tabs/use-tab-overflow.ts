/*
 * Finds out which tabs fit by rendering all of them once, reading their widths and then computing
 * the split. A signature of the items says whether the stored widths still hold. A changed width
 * of the list only repeats the computation, while a changed signature brings back the full row for
 * measuring. Layout effects do the reading, so the full row is replaced before it is painted.
 */
import { type RefObject, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { useFontLoads } from "../measurement/use-font-loads";
import { computeTabOverflow } from "./compute-tab-overflow";
import type { TabItem, TabSize } from "./tabs.types";

/**
 * Pixels between neighbours in the sums; it isn't read from the stylesheet and has to agree with
 * the gap drawn there.
 */
const TAB_GAP = 4;
/**
 * Used until the menu has been rendered for the first time and can be measured.
 */
const ASSUMED_TRIGGER_WIDTH = 84;

/** Everything about the tabs that can change their widths. */
function getSignature(items: readonly TabItem[], size: TabSize): string {
  // `selected` is included because the selected label is bold and so has another width. Icon and
  // suffix count only as present or absent.
  return items
    .map((item) => {
      const { key, label, count, maxCountDisplay, asBadge, icon, suffix, selected } = item;
      const text = typeof label === "string" ? label : "";
      return [size, key, text, count, maxCountDisplay, asBadge, Boolean(icon), Boolean(suffix), selected].join(":");
    })
    .join("|");
}

export function useTabOverflow(listRef: RefObject<HTMLElement | null>, items: readonly TabItem[], size: TabSize) {
  const signature = `${useFontLoads()} ${getSignature(items, size)}`;
  // 0 means not measured yet, and then nothing folds.
  const [listWidth, setListWidth] = useState(0);
  const [triggerWidth, setTriggerWidth] = useState(ASSUMED_TRIGGER_WIDTH);
  const [measured, setMeasured] = useState<{ signature: string; widths: number[] }>({ signature: "", widths: [] });

  // The unsubscribe function that `observe` returns becomes the cleanup.
  useLayoutEffect(() => sharedResizeObserver.observe(listRef.current, ({ width }) => setListWidth(width)), [listRef]);

  // When the tabs change, all of them render once more, to be measured before paint.
  const isKnown = measured.signature === signature;
  // Zeros stand for unknown widths and make the computation keep every tab, which is the full row
  // that the effect below needs.
  const overflow = computeTabOverflow({
    widths: isKnown ? measured.widths : items.map(() => 0),
    gap: TAB_GAP,
    triggerWidth,
    listWidth,
    selectedIndex: items.findIndex((item) => item.selected),
  });
  const isFolded = overflow.hidden.length > 0;

  // A folded row can only tell the width of the menu, an unfolded one only those of the tabs, so
  // each pass measures one of them.
  useLayoutEffect(() => {
    const list = listRef.current;
    if (!list) return;
    if (isFolded) {
      const width = list.lastElementChild?.getBoundingClientRect().width ?? 0;
      // Changes below one pixel are ignored, so that rounding can't keep causing renders.
      setTriggerWidth((last) => (Math.abs(last - width) < 1 ? last : width));
      return;
    }
    const widths = [...list.querySelectorAll('[role="tab"]')].map((tab) => tab.getBoundingClientRect().width);
    // Widths are matched to items by position, so a partial row would assign them wrongly.
    if (widths.length !== items.length) return;
    // Returning the old object for equal widths lets React skip the render.
    setMeasured((last) => {
      const isSame = last.signature === signature && widths.every((width, at) => width === last.widths[at]);
      return isSame ? last : { signature, widths };
    });
  }, [listRef, signature, items.length, isFolded]);

  // During a measuring render these are still the widths of the previous tabs.
  return { ...overflow, widths: measured.widths };
}
