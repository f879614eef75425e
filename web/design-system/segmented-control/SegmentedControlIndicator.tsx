/*
 * Draws the highlight by clipping two stacked layers to the box of the pressed button. It finds
 * that button through aria-pressed, measures it and writes the styles straight to the elements,
 * without another render. A layout effect places it when the selection or layout changes, and
 * resize observers place it again when the track or a button changes size. The last placement is
 * kept in a ref and decides whether the next move slides or jumps, and for how long.
 */
import { type RefObject, useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { useNavigationKeyFlag } from "../interaction/use-navigation-key-flag";
import styles from "./SegmentedControl.module.css";

interface SegmentedControlIndicatorProps {
  trackRef: RefObject<HTMLElement | null>;
  selectedId: string | undefined;
  /** Its change means that the segments have moved. */
  layoutKey: string;
}

/**
 * The drawn position together with the selection and layout it was drawn for, so that a new choice
 * can be told from segments that have moved.
 */
interface Placement {
  left: number;
  width: number;
  selectedId: string | undefined;
  layoutKey: string;
}

/** Longer distances take slightly more time. */
function getDuration(from: Placement, to: Placement): string {
  // Measured between centres. With widths of 80, from left 0 to left 240 is a distance of 240, or
  // three widths: (3 - 1) / 2 = 1, the long duration. A direct neighbour at left 80 gives (1 - 1)
  // / 2 = 0, the short one.
  const distance = Math.abs(from.left + from.width / 2 - (to.left + to.width / 2));
  const factor = Math.min(1, Math.max(0, (distance / Math.max(from.width, to.width) - 1) / 2));
  const [short, long] = ["var(--transition-duration-fast-1)", "var(--transition-duration-fast-2)"];
  return `calc(${short} + ${factor} * (${long} - ${short}))`;
}

/** The highlight that slides to the pressed segment. */
export function SegmentedControlIndicator({ trackRef, selectedId, layoutKey }: SegmentedControlIndicatorProps) {
  const ref = useRef<HTMLDivElement>(null);
  const last = useRef<Placement | null>(null);
  // Switches a highlight that is already drawn to jumping at once; the flag then keeps later
  // placements from sliding while it is set.
  const isNavigating = useNavigationKeyFlag(trackRef, () => ref.current?.setAttribute("data-animate", "false"));

  const place = useCallback(
    (isResize: boolean) => {
      const indicator = ref.current;
      const track = trackRef.current;
      // Relies on the order of the children in the markup below: the outline first, then the
      // background.
      const [outline, background] = (indicator?.children ?? []) as unknown as HTMLElement[];
      if (!indicator || !track || !outline || !background) return;
      const segment = track.querySelector<HTMLElement>('button[aria-pressed="true"]');
      // With no pressed button, or one without width as in a hidden parent, the highlight hides
      // and forgets its place. The next placement then appears on the spot instead of sliding in
      // from an old position.
      if (!segment?.offsetWidth || !track.offsetWidth) {
        indicator.style.visibility = "hidden";
        delete track.dataset.indicatorReady;
        last.current = null;
        return;
      }
      const { offsetLeft: left, offsetTop: top, offsetWidth: width, offsetHeight: height } = segment;
      const next = { left, width, selectedId, layoutKey };
      const before = last.current;
      // A resize may leave the pressed segment where it was. Going on would set data-animate to
      // "false" and cut short a slide that is still running.
      const isInPlace =
        before?.left === left &&
        before.width === width &&
        before.selectedId === selectedId &&
        before.layoutKey === layoutKey;
      if (isInPlace) return;
      // Slides only for a new selection in an unchanged layout. The first placement, a resize,
      // changed segments and keyboard navigation all jump.
      const slides =
        !isResize &&
        before !== null &&
        before.selectedId !== selectedId &&
        before.layoutKey === layoutKey &&
        !isNavigating.current;
      indicator.dataset.animate = String(slides);
      if (before) indicator.style.setProperty("--indicator-duration", getDuration(before, next));
      // In the order that inset expects: top, right, bottom, left. In a track of 300 by 32, a
      // segment at left 100 and top 2 that measures 80 by 28 gives 2, 120, 2, 100.
      const edges = [top, track.clientWidth - left - width, track.clientHeight - top - height, left];
      // The background is cut 1 pixel further in on each side, which leaves the layer beneath it
      // visible as an outline.
      const inset = (by: number) => edges.map((edge) => `${edge + by}px`).join(" ");
      outline.style.clipPath = `inset(${inset(0)} round var(--radius-2))`;
      background.style.clipPath = `inset(${inset(1)} round calc(var(--radius-2) - 1px))`;
      indicator.style.visibility = "visible";
      track.dataset.indicatorReady = "true";
      last.current = next;
    },
    [trackRef, selectedId, layoutKey, isNavigating],
  );

  // Runs before the browser paints, so the highlight is never seen at the old segment while the
  // new one is already pressed.
  useLayoutEffect(() => place(false), [place]);
  // Lets the observers call the latest placement without being subscribed again for each
  // selection.
  const placeAgain = useEffectEvent(place);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another layout has other segments to watch.
  useEffect(() => {
    // Watches the buttons as well, since a segment can change its width while the track keeps its
    // own.
    const track = trackRef.current;
    const watched = track ? [track, ...track.querySelectorAll("button")] : [];
    const unsubscribe = watched.map((element) => sharedResizeObserver.observe(element, () => placeAgain(true)));
    return () => {
      for (const stop of unsubscribe) stop();
    };
  }, [trackRef, layoutKey]);

  return (
    <div ref={ref} aria-hidden="true" className={styles.indicator}>
      <div className={styles.indicator__outline} />
      <div className={styles.indicator__background} />
    </div>
  );
}
