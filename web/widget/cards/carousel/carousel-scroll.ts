import { clamp } from "es-toolkit";
import { singleton } from "@/foundation/config/singleton";

/** What `scrollLeft` means in a right-to-left element, which differs between browsers. */
export type RtlScrollModel = "negative" | "positive-ascending" | "positive-descending";

export const getRtlScrollModel = singleton((): RtlScrollModel => {
  const probe = document.createElement("div");
  probe.dir = "rtl";
  probe.style.cssText = "position: fixed; top: -99px; width: 4px; height: 4px; overflow: scroll; scrollbar-width: none";
  probe.appendChild(document.createElement("div")).style.cssText = "width: 20px; height: 1px";
  document.body.append(probe);
  const startsAtMaximum = probe.scrollLeft > 0;
  probe.scrollLeft = 2;
  const isNegative = probe.scrollLeft < 1;
  probe.remove();
  if (startsAtMaximum) return "positive-descending";
  return isNegative ? "negative" : "positive-ascending";
});

/**
 * Converts the distance from a right-to-left list's start to `scrollLeft`. Each conversion is its own inverse, so this
 * also converts back.
 */
export function convertRtlScroll(value: number, range: number, model: RtlScrollModel): number {
  if (model === "negative") return -value;
  return model === "positive-ascending" ? value : range - value;
}

export interface CarouselMetrics {
  /** The distance scrolled from the list's start. */
  position: number;
  visibleWidth: number;
  contentWidth: number;
  itemWidth: number;
  spacing: number;
  /** The room before the first item. */
  offset: number;
}

/** Where an arrow leads: a page on, with as many whole items as fit in the middle. */
export function getPagePosition(metrics: CarouselMetrics, direction: 1 | -1): number {
  const { position, visibleWidth, contentWidth, itemWidth, spacing, offset } = metrics;
  const toRange = (value: number) => clamp(value, 0, Math.max(0, contentWidth - visibleWidth));
  const paged = position + direction * visibleWidth;
  const step = itemWidth + spacing;
  if (itemWidth > visibleWidth) return toRange(offset + (Math.round((position - offset) / step) + direction) * step);
  if (toRange(paged) !== paged) return toRange(paged);

  // Rounded towards the items on show, so that none is skipped.
  const index = (direction === 1 ? Math.floor : Math.ceil)((paged - offset) / step);
  const runWidth = Math.floor((visibleWidth + spacing) / step) * step - spacing;
  return toRange(offset + index * step - (visibleWidth - runWidth) / 2);
}
