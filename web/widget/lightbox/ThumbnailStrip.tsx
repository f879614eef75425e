/*
 * Shows the row of thumbnails below the image, with the current one scrolled into view and
 * focused. The store holds the current image and whether each arrow is needed, while the real
 * scroll offset lives in the element and is read through `elements.measure`. That answer may come
 * later, from the host page, so the work that needs it sits in callbacks. After a scroll the strip
 * is measured again to update the arrows.
 */
import styled from "@emotion/styled";
import { type SyntheticEvent, useEffect, useEffectEvent } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { focusRing } from "../elements/buttons";
import { ChevronLeftIcon, ChevronRightIcon } from "../elements/icons/widget-icons";
import { BUTTON_RESET } from "../elements/layout";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { useApplicationState, useLocalize, useWidgetStore } from "../store/store-context";
import type { LightboxElements, ScrollMetrics } from "./lightbox-elements";
import { getShownImages, showLightboxImage, updateLightboxState } from "./lightbox-state";

const STRIP_ID = "lightbox-thumbnails";
const THUMBNAIL_WIDTH = 56;
const GAP = 8;
/**
 * Three thumbnails with their gaps: 3 * (56 + 8) = 192 pixels.
 */
const SCROLL_STEP = 3 * (THUMBNAIL_WIDTH + GAP);
/** Keeps the current thumbnail clear of the arrows. */
const MARGIN = 48;
/**
 * Scroll offsets can be fractional, so the distance left at the end may not come to exactly 0.
 */
const END_TOLERANCE = 2;
const SCROLL_DEBOUNCE_MS = 100;

/**
 * The direction is fixed because the offsets below count from 0 at the left edge, which wouldn't
 * hold in a right-to-left page.
 */
const Frame = styled.div({ position: "relative", maxWidth: "min(100%, 640px)", direction: "ltr" });
/**
 * `getStripOffset` relies on the gap and the padding both being `GAP`.
 */
const Strip = styled.div({ display: "flex", gap: GAP, padding: GAP, overflowX: "auto", scrollbarWidth: "none" });

const Thumbnail = styled.button(BUTTON_RESET, ({ theme }) => ({
  flex: "none",
  width: THUMBNAIL_WIDTH,
  height: THUMBNAIL_WIDTH,
  overflow: "hidden",
  borderRadius: theme.borderRadius.md,
  opacity: 0.6,
  transition: "opacity 150ms",
  '&:hover, &[aria-current="true"]': { opacity: 1 },
  '&[aria-current="true"]': { boxShadow: `0 0 0 2px ${theme.colors.grayscale[0]}` },
  img: { display: "block", width: "100%", height: "100%", objectFit: "cover" },
  ...focusRing(theme, 3),
}));

/** The round arrow at the side of a scrolling row. */
export const ScrollArrow = styled.button(BUTTON_RESET, ({ theme }) => ({
  position: "absolute",
  top: "calc(50% - 20px)",
  display: "flex",
  alignItems: "center",
  justifyContent: "center",
  width: 40,
  height: 40,
  borderRadius: "50%",
  background: "#ffffff",
  color: "#000000",
  boxShadow: theme.boxShadow.xl,
  transition: "background 0.2s",
  "&:hover": { background: "#ffffffcc" },
  "&:focus-visible": { outline: "auto", outlineOffset: -1 },
}));

/** Where to scroll so that the thumbnail at `index` shows. */
function getStripOffset(index: number, { scrollLeft, clientWidth }: ScrollMetrics, storedOffset?: number): number {
  // The thumbnail at index 10 starts at 8 + 10 * 64 = 648 and ends at 704.
  const left = GAP + index * (THUMBNAIL_WIDTH + GAP);
  const right = left + THUMBNAIL_WIDTH;
  // An offset of 0 usually means a strip that has just been rendered, so the thumbnail is centred:
  // for index 10 in a width of 640, (648 + 704 - 640) / 2 = 356. A stored 0 says that the user
  // picked a thumbnail with the strip at its start, and then it isn't centred.
  if (scrollLeft === 0 && storedOffset !== 0) return Math.max(0, (left + right - clientWidth) / 2);
  // Scrolls just far enough to show the thumbnail plus the margin: with a stored 0, index 10 in a
  // width of 640 gives 704 + 48 - 640 = 112.
  if (right > scrollLeft + clientWidth) return right + MARGIN - clientWidth;
  // Index 2 starts at 136, so from an offset of 300 the strip goes back to 88. A thumbnail that is
  // already in view leaves the offset alone.
  return left < scrollLeft ? Math.max(0, left - MARGIN) : scrollLeft;
}

export function ThumbnailStrip({ elements }: { elements: LightboxElements }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const lightbox = useApplicationState("lightbox");
  const { currentImageEventId, imagesScrollPosition, canScrollLeft, canScrollRight } = lightbox;
  const { orderedEventIds, eventIdDataMap } = getShownImages(lightbox);

  const updateArrows = () =>
    elements.measure(STRIP_ID, ({ scrollLeft, scrollWidth, clientWidth }) =>
      updateLightboxState(store, {
        canScrollLeft: scrollLeft > 0,
        canScrollRight: scrollWidth - scrollLeft - clientWidth > END_TOLERANCE,
      }),
    );
  const updateArrowsSoon = useDebouncedCallback(updateArrows, SCROLL_DEBOUNCE_MS);

  // As an effect event it sees the latest stored offset without making the effect below run when
  // that offset changes.
  const revealCurrent = useEffectEvent((id: string, ids: string[]) =>
    elements.measure(STRIP_ID, (metrics) => {
      elements.scrollTo(STRIP_ID, getStripOffset(ids.indexOf(id), metrics, imagesScrollPosition));
      // `focus` is told not to scroll, so it doesn't undo the offset just set.
      elements.focus(id);
      updateArrows();
    }),
  );
  useEffect(() => {
    if (!currentImageEventId) return;
    // The host page gets its markup after this effect.
    const timer = setTimeout(() => revealCurrent(currentImageEventId, orderedEventIds));
    // Stepping quickly through images cancels the reveal that is still waiting.
    return () => clearTimeout(timer);
  }, [currentImageEventId, orderedEventIds]);

  // The offset is measured before the switch and stored with it, so that `getStripOffset` can tell
  // a strip left at its start from a new one.
  function select(id: string) {
    if (id !== currentImageEventId)
      elements.measure(STRIP_ID, ({ scrollLeft }) => showLightboxImage(store, id, scrollLeft));
  }

  const renderArrow = (side: "left" | "right") => (
    <ScrollArrow
      id={`lightbox-${side}-arrow`}
      type="button"
      tabIndex={-1}
      aria-hidden="true"
      style={{ [side]: 0, display: (side === "left" ? canScrollLeft : canScrollRight) ? "flex" : "none" }}
      {...staticInteractionProps({
        onClick: () =>
          elements.measure(STRIP_ID, ({ scrollLeft }) => {
            // The browser limits the offset at the far end by itself.
            elements.scrollTo(STRIP_ID, Math.max(0, scrollLeft + (side === "left" ? -SCROLL_STEP : SCROLL_STEP)));
            updateArrows();
            // A hidden arrow would take the focus with it, and the keys would stop working.
            if (currentImageEventId) elements.focus(currentImageEventId);
          }),
      })}
    >
      {side === "left" ? <ChevronLeftIcon /> : <ChevronRightIcon />}
    </ScrollArrow>
  );

  return (
    <Frame {...staticInteractionProps({ onClick: (event: SyntheticEvent) => event.stopPropagation() })}>
      <Strip id={STRIP_ID} {...staticInteractionProps({ onScroll: () => updateArrowsSoon() })}>
        {orderedEventIds.map((id) => {
          // Product images have no `url`, so their thumbnails fall back to the full-size `link`.
          const image = eventIdDataMap[id];
          return (
            <Thumbnail
              key={id}
              id={id}
              type="button"
              aria-label={localize("open_image_preview")}
              aria-current={id === currentImageEventId}
              {...staticInteractionProps({ onClick: () => select(id) })}
            >
              <img
                src={image?.url ?? image?.link}
                srcSet={image?.srcSet}
                alt={image?.alt || image?.name || ""}
                draggable={false}
              />
            </Thumbnail>
          );
        })}
      </Strip>
      {renderArrow("left")}
      {renderArrow("right")}
    </Frame>
  );
}
