import {
  arrow,
  autoUpdate,
  flip,
  type Middleware,
  type Placement,
  type Side,
  shift,
  useFloating,
} from "@floating-ui/react";
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { classNames } from "@/design-system/class-names";
import { cursorImage } from "@/design-system/typing-text/cursor-image";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import styles from "./InboxProductTour.module.css";
import { getTourCursorPosition, PaddedElement } from "./tour-geometry";

const HIGHLIGHT_PADDING = 4;
const WINDOW_MARGIN = 8;

const measure: Middleware = { name: "measure", fn: ({ rects }) => ({ data: rects }) };

/** Follows the element with this id, which may mount late or be replaced while its step is shown. */
function useElementById(id: string): HTMLElement | null {
  const [element, setElement] = useState<HTMLElement | null>(null);
  useLayoutEffect(() => {
    const find = () => setElement(document.getElementById(id));
    find();
    const observer = new MutationObserver(find);
    observer.observe(document.body, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, [id]);
  return element;
}

interface TourOverlayProps {
  targetId: string;
  placement: Placement;
  children: ReactNode;
}

/** Shades the page except for one element, and points at it. Without the element, the content is centered. */
export function TourOverlay({ targetId, placement: preferredPlacement, children }: TourOverlayProps) {
  const target = useElementById(targetId);
  const cursorRef = useRef<HTMLImageElement>(null);
  const { refs, floatingStyles, placement, middlewareData } = useFloating({
    placement: preferredPlacement,
    strategy: "fixed",
    middleware: [
      flip({ padding: WINDOW_MARGIN, crossAxis: false }),
      shift({ padding: WINDOW_MARGIN, crossAxis: true }),
      arrow({ element: cursorRef }),
      measure,
    ],
    whileElementsMounted: autoUpdate,
  });

  useLayoutEffect(() => {
    refs.setPositionReference(target && new PaddedElement(target, HIGHLIGHT_PADDING));
    target?.scrollIntoView({
      behavior: "smooth",
      block: target.id === TourTarget.ReplySuggestions ? "nearest" : "center",
    });
  }, [target, refs]);

  const { reference, floating } = (target && middlewareData.measure) || {};
  const side = placement.split("-")[0] as Side;
  return createPortal(
    <div className={classNames(styles.overlay, !reference && styles["overlay--shaded"])}>
      {reference && (
        <div
          className={styles.highlight}
          style={{ left: reference.x, top: reference.y, width: reference.width, height: reference.height }}
        >
          <div className={styles.highlight__ring} />
        </div>
      )}
      <div
        ref={refs.setFloating}
        role="dialog"
        aria-modal="true"
        aria-label="Product tour"
        className={styles[`floating--${target ? side : "centered"}`]}
        style={target ? floatingStyles : undefined}
      >
        {target && (
          <img
            ref={cursorRef}
            src={cursorImage}
            alt=""
            className={styles.cursor}
            style={
              reference &&
              getTourCursorPosition(side, middlewareData.arrow ?? {}, reference.height, reference.width, floating)
            }
          />
        )}
        {children}
      </div>
    </div>,
    document.body,
  );
}
