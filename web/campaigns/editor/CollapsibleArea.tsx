/*
 * Shows its children in an area whose height animates when `isVisible` flips and when the content
 * changes size. Opening mounts the area at once, while closing keeps it in the DOM until the
 * animation has finished and only then unmounts it. One layout effect runs for each flip: it
 * either starts the collapse, or starts the expansion and then watches the content for new sizes.
 */
import { type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import styles from "./CollapsibleArea.module.css";

interface CollapsibleAreaProps {
  isVisible: boolean;
  /** For the content, so that its padding and margin collapse with it. */
  className?: string;
  onEntered?: () => void;
  children: ReactNode;
}

/** Animates the height from where a running animation is, or else from `restingHeight`. */
function animateHeight(area: HTMLElement, restingHeight: number, height: number): Animation {
  // The height has to be read before `cancel()`, which drops the animated value. An area caught at
  // 120px on its way from 200px to 0 therefore turns round at 120px instead of jumping.
  const [running] = area.getAnimations();
  const from = running ? area.offsetHeight : restingHeight;
  running?.cancel();
  // Duration and easing come from the area's CSS transition. Computed durations are in seconds, so
  // "0.2s" becomes 0.2 * 1000 = 200 ms.
  const { transitionDuration, transitionTimingFunction: easing } = getComputedStyle(area);
  return area.animate(
    { height: [`${from}px`, `${height}px`], overflow: ["clip", "clip"] },
    { duration: Number.parseFloat(transitionDuration) * 1000, easing },
  );
}

/** A section that expands and collapses smoothly, and follows the size of its content. */
export function CollapsibleArea({ isVisible, className, onEntered, children }: CollapsibleAreaProps) {
  const areaRef = useRef<HTMLDivElement>(null);
  const [isMounted, setIsMounted] = useState(isVisible);
  // Setting state during render makes React render again before it commits, so the layout effect
  // already finds the area when it opens.
  if (isVisible && !isMounted) setIsMounted(true);
  // Keeps the last children shown while visible, so the area doesn't change or go empty while it
  // collapses.
  const shownChildren = useRef(children);
  if (isVisible) shownChildren.current = children;
  const wasVisible = useRef(isVisible);
  const reportEntered = useEffectEvent(() => onEntered?.());

  useLayoutEffect(() => {
    const area = areaRef.current;
    const content = area?.firstElementChild;
    // False on the first run, so an area that starts out visible appears at full height without
    // animating or calling `onEntered`.
    const hasToggled = wasVisible.current !== isVisible;
    wasVisible.current = isVisible;
    if (!area || !(content instanceof HTMLElement)) return;
    let height = content.offsetHeight;
    if (!isVisible) {
      const collapsing = animateHeight(area, height, 0);
      // Holds the height at 0 after the last frame. Without it the content could flash back at
      // full height before React unmounts it.
      collapsing.effect?.updateTiming({ fill: "forwards" });
      // A cancelled animation never fires `onfinish`, so reopening halfway, which cancels the
      // collapse, leaves the area mounted.
      collapsing.onfinish = () => setIsMounted(false);
      return;
    }
    if (hasToggled) animateHeight(area, 0, height).onfinish = () => reportEntered();
    // Observes the content and not the area, because the area's own height changes with each
    // animation frame.
    return sharedResizeObserver.observe(content, () => {
      const previous = height;
      height = content.offsetHeight;
      // Clipping would hide what the user is typing into.
      if (height !== previous && !area.contains(document.activeElement)) animateHeight(area, previous, height);
    });
  }, [isVisible]);

  if (!isMounted) return null;
  return (
    <div ref={areaRef} className={styles.area} inert={!isVisible}>
      <div className={styles.content}>
        <div className={className}>{shownChildren.current}</div>
      </div>
    </div>
  );
}
