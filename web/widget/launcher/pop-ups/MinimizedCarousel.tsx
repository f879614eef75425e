/*
 * Provides a horizontal gallery whose arrows appear once its content is wider than its box. In a
 * preview it works on its own element; otherwise it measures and scrolls by sending messages that
 * name the element by its id. Arrow visibility and scroll position live in the minimized view
 * under a key made from `storeName`, so they survive an unmount and can be restored on the next
 * mount.
 */
import type { CSSObject } from "@emotion/react";
import styled from "@emotion/styled";
import { type ReactNode, type SyntheticEvent, type UIEvent, useEffect, useRef } from "react";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { BUTTON_RESET } from "../../elements/layout";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { useIsPreview, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { floatingSurface } from "../minimized-parts";
import { updateMinimizedView } from "../minimized-state";

const ARROW_STEP = 200;

type Direction = "left" | "right";

const Frame = styled.div({ position: "relative", minWidth: 0 });

const Gallery = styled.div<{ extraStyles?: CSSObject }>(
  { display: "flex", overflowX: "auto", scrollbarWidth: "none" },
  ({ extraStyles }) => extraStyles,
);

const Arrow = styled.button<{ side: Direction }>(BUTTON_RESET, ({ theme, side }) => ({
  ...floatingSurface(theme),
  position: "absolute",
  top: 36,
  [side]: 6,
  display: "grid",
  placeItems: "center",
  width: 28,
  height: 28,
  borderRadius: "50%",
}));

interface MinimizedCarouselProps {
  children: ReactNode;
  storeName: string;
  galleryStyles?: CSSObject;
  isMeasurable: boolean;
  onArrowClick?: (direction: Direction) => void;
}

export function MinimizedCarousel({
  children,
  storeName,
  galleryStyles,
  isMeasurable,
  onArrowClick,
}: MinimizedCarouselProps) {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const gallery = useRef<HTMLDivElement>(null);
  // The id is also used as a CSS selector in messages, so `storeName` must contain only characters
  // that are valid there and must differ between galleries on one page.
  const id = `carousel-gallery-${storeName}`;
  const key = `carousel-${storeName}` as const;
  const showButtons = useWidgetSelector(() => store.getView("minimized")?.[key]?.showButtons);

  // Merges into the entry as it is at the time of the call, so saving a scroll position doesn't
  // drop `showButtons`, and the other way round.
  function updateEntry(change: { showButtons?: boolean; scrollPosition?: number }) {
    updateMinimizedView(
      store,
      { [key]: { ...store.getView("minimized")?.[key], ...change } },
      { scheduleRerender: false },
    );
  }

  // Has no dependency list on purpose: it measures after each render until the arrows are shown,
  // since new children can cause an overflow later. Nothing here sets `showButtons` back to false.
  useEffect(() => {
    if (!isMeasurable || showButtons) return;
    // The values come in untyped. A missing one becomes NaN, which makes the comparison false, so
    // no arrows appear. A scrollWidth of 600 against a clientWidth of 349 shows them.
    function measure({ scrollWidth, clientWidth }: { scrollWidth?: unknown; clientWidth?: unknown }) {
      if (Number(scrollWidth) > Number(clientWidth)) updateEntry({ showButtons: true });
    }
    if (isPreview) return measure(gallery.current ?? {});
    // The listener is in place before the request goes out. Cleanup removes both it and the timer,
    // so repeated renders don't pile up requests.
    const stop = store.once("get-element-properties-response", measure);
    // The markup of this render has to reach the host page first.
    const timer = setTimeout(() =>
      store.emit("get-element-properties-request", [`#${id}`, ["scrollWidth", "clientWidth"]]),
    );
    return () => {
      stop();
      clearTimeout(timer);
    };
  });

  // Runs on mount rather than after each scroll, because its dependencies don't include the
  // position. A saved position of 0 needs no call, as a new gallery already starts there.
  useEffect(() => {
    const position = store.getView("minimized")?.[key]?.scrollPosition;
    if (!position) return;
    const timer = setTimeout(() => store.emit("call-element-method", [`#${id}`, "scrollTo", position, 0]));
    return () => clearTimeout(timer);
  }, [store, key, id]);

  function renderArrow(direction: Direction) {
    function onClick(event: SyntheticEvent) {
      event.stopPropagation();
      onArrowClick?.(direction);
      const distance = { top: 0, left: direction === "left" ? -ARROW_STEP : ARROW_STEP, behavior: "smooth" } as const;
      if (isPreview) gallery.current?.scrollBy(distance);
      else store.emit("call-element-method", [`#${id}`, "scrollBy", distance]);
    }
    const Icon = direction === "left" ? ChevronLeft : ChevronRight;
    // The arrows are left out of the tab order and hidden from assistive technology; they only
    // scroll, and the gallery's children stay in the markup without them.
    return (
      <Arrow
        type="button"
        side={direction}
        tabIndex={-1}
        aria-hidden
        data-testid={`minimized-carousel-arrow-${direction}`}
        {...staticInteractionProps({ onClick }, `${key}-${direction}`)}
      >
        <Icon width={18} height={18} />
      </Arrow>
    );
  }

  const onScroll = ({ currentTarget }: UIEvent) => updateEntry({ scrollPosition: currentTarget.scrollLeft });
  return (
    <Frame>
      <Gallery id={id} ref={gallery} extraStyles={galleryStyles} {...staticInteractionProps({ onScroll }, key)}>
        {children}
      </Gallery>
      {showButtons && renderArrow("left")}
      {showButtons && renderArrow("right")}
    </Frame>
  );
}
