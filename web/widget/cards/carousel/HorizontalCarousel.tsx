/*
 * Scrolls a row of items sideways by swipe, arrow or keyboard focus, and shows an arrow for a
 * direction while there is more to see that way. Positions are counted from the list's start in
 * both writing directions, and `convert` translates them when `scrollLeft` is read or written. An
 * arrow or a focused item goes through `scrollTo`, which measures the track, asks for a position
 * and sets it. The state holds just the two end flags, which are measured anew after scrolling,
 * resizing and changes to the items.
 */
import styled from "@emotion/styled";
import { debounce, throttle } from "es-toolkit";
import { type ComponentProps, type FocusEvent, type MouseEvent, useEffect, useRef, useState } from "react";
import { ChevronLeftIcon, ChevronRightIcon } from "../../elements/icons/widget-icons";
import { ScrollArrow } from "../../lightbox/ThumbnailStrip";
import { type CarouselMetrics, convertRtlScroll, getPagePosition, getRtlScrollModel } from "./carousel-scroll";

/**
 * Used both as the track's gap and in the position sums, which would drift further with each item
 * if the two differed.
 */
const SPACING = 8;
const MEASURE_INTERVAL_MS = 200;
/** Zoomed pages scroll by fractions of a pixel. */
const END_TOLERANCE = 2;

/**
 * The arrows lie over the items, so they give way while something inside has keyboard focus. The
 * `>` spares buttons within the items.
 */
const Container = styled.div({
  position: "relative",
  minWidth: 0,
  "&:has(:focus-visible) > button": { visibility: "hidden" },
});

const Track = styled.div({
  display: "flex",
  gap: SPACING,
  paddingBlock: 4,
  overflow: "auto hidden",
  overscrollBehaviorX: "contain",
  scrollbarWidth: "none",
  "& > *": { flex: "none" },
});

/**
 * Centred on the row, since 16px is half the arrow's height, but no lower than 96px. A row 160px
 * high puts it at 64px, one 400px high at 96px.
 */
const Arrow = styled(ScrollArrow)({ top: "min(calc(50% - 16px), 96px)", width: 32, height: 32, zIndex: 1 });

function convert(track: HTMLElement, value: number): number {
  const range = track.scrollWidth - track.clientWidth;
  return track.dir === "rtl" ? convertRtlScroll(value, range, getRtlScrollModel()) : value;
}

/**
 * The first item stands for all, so the sums expect items of equal width. An empty track has an
 * item width of 0. The padding is read as computed, in pixels, whatever unit the prop came in.
 */
function measure(track: HTMLElement): CarouselMetrics {
  const item = track.firstElementChild;
  return {
    position: convert(track, track.scrollLeft),
    visibleWidth: track.clientWidth,
    contentWidth: track.scrollWidth,
    itemWidth: item instanceof HTMLElement ? item.offsetWidth : 0,
    spacing: SPACING,
    offset: Number.parseFloat(getComputedStyle(track).paddingInlineStart),
  };
}

function findEnds(track: HTMLElement) {
  const { position, visibleWidth, contentWidth } = measure(track);
  return { isAtStart: position <= END_TOLERANCE, isAtEnd: contentWidth - visibleWidth - position <= END_TOLERANCE };
}

interface HorizontalCarouselProps extends ComponentProps<"div"> {
  /** The carousel reaches this far into its parent's padding, so that items scroll to the window's edge. */
  scrollableElementPadding: string;
  dir: "ltr" | "rtl";
  /** Phones swipe, and get no arrows. */
  mobile?: boolean;
  nextItemLabel?: string;
  previousItemLabel?: string;
}

export function HorizontalCarousel({
  scrollableElementPadding: padding,
  dir,
  mobile = false,
  nextItemLabel,
  previousItemLabel,
  children,
  ...props
}: HorizontalCarouselProps) {
  const trackRef = useRef<HTMLDivElement>(null);
  // Both flags start as true, so no arrow shows until the track has been measured.
  const [{ isAtStart, isAtEnd }, setEnds] = useState({ isAtStart: true, isAtEnd: true });

  useEffect(() => {
    const track = trackRef.current;
    if (!track) return;
    const update = () => setEnds(findEnds(track));
    // Debounced, so it measures once the scrolling has paused, whereas resizing is throttled and
    // measures along the way.
    const onScroll = debounce(update, MEASURE_INTERVAL_MS);
    const onResize = throttle(update, MEASURE_INTERVAL_MS);
    const resizes = new ResizeObserver(() => onResize());
    const mutations = new MutationObserver(update);
    track.addEventListener("scroll", onScroll, { passive: true });
    // An observer also reports once when it starts, which brings the first measurement.
    resizes.observe(track);
    // Added or removed items change the content's width but not the track's own box, so the resize
    // observer would miss them.
    mutations.observe(track, { childList: true, subtree: true });
    return () => {
      track.removeEventListener("scroll", onScroll);
      resizes.disconnect();
      mutations.disconnect();
      // A delayed call could otherwise still run after the carousel is gone.
      onScroll.cancel();
      onResize.cancel();
    };
  }, []);

  function scrollTo(getPosition: (metrics: CarouselMetrics) => number) {
    const track = trackRef.current;
    if (!track) return;
    track.scrollLeft = convert(track, getPosition(measure(track)));
    // Sets the flags at once, without the wait of the debounced scroll handler.
    setEnds(findEnds(track));
  }

  function turnPage(event: MouseEvent, direction: 1 | -1) {
    event.stopPropagation();
    scrollTo((metrics) => getPagePosition(metrics, direction));
  }

  function revealFocusedItem({ target, currentTarget }: FocusEvent) {
    const index = [...currentTarget.children].findIndex((item) => item.contains(target));
    // The index is -1 when the track itself takes the focus. Focus from a pointer is passed over,
    // so that a click doesn't move the item under it.
    if (index === -1 || !target.matches(":focus-visible")) return;
    // Centres the item: with an offset of 16, items of 232 and a width of 360, the item at index 2
    // gives 16 + 480 - 64 = 432. The first gives -48, which the browser limits to the start.
    scrollTo(
      ({ offset, itemWidth, visibleWidth }) => offset + index * (itemWidth + SPACING) - (visibleWidth - itemWidth) / 2,
    );
  }

  // Only the icons trade places. Direction 1 still means towards the list's end, since positions
  // count from its start.
  const [Backward, Forward] = dir === "rtl" ? [ChevronRightIcon, ChevronLeftIcon] : [ChevronLeftIcon, ChevronRightIcon];
  return (
    <Container dir={dir} {...props} style={{ marginInline: `-${padding}`, ...props.style }}>
      <Track ref={trackRef} dir={dir} style={{ paddingInline: padding }} onFocus={revealFocusedItem}>
        {children}
      </Track>
      {!mobile && !isAtStart && (
        <Arrow
          type="button"
          tabIndex={-1}
          aria-label={previousItemLabel || "Previous item"}
          style={{ insetInlineStart: 8 }}
          onClick={(event) => turnPage(event, -1)}
        >
          <Backward />
        </Arrow>
      )}
      {!mobile && !isAtEnd && (
        <Arrow
          type="button"
          tabIndex={-1}
          aria-label={nextItemLabel || "Next item"}
          style={{ insetInlineEnd: 8 }}
          onClick={(event) => turnPage(event, 1)}
        >
          <Forward />
        </Arrow>
      )}
    </Container>
  );
}
