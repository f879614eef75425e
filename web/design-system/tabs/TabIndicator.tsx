/*
 * Draws a line with two end caps under the selected tab and moves it with transforms written
 * straight to the elements, without a render. `place` measures the tab in the DOM, compares it
 * with the last position and decides between a slide and a jump. It runs before paint when the
 * selection or the layout changes, and again whenever the list or a tab is resized. Only a plain
 * change of selection slides.
 */
import { type RefObject, useCallback, useEffect, useLayoutEffect, useRef } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { useNavigationKeyFlag } from "../interaction/use-navigation-key-flag";
import styles from "./Tabs.module.css";

interface TabIndicatorProps {
  listRef: RefObject<HTMLElement | null>;
  selectedKey: string | undefined;
  /** Its change means that the tabs have moved. */
  layoutKey: string;
}

/**
 * What was drawn last, and for which selection and layout, so that the next call can tell why the
 * tab is elsewhere.
 */
interface Position {
  left: number;
  width: number;
  selectedKey: string | undefined;
  layoutKey: string;
}

/**
 * The computed width leaves transforms out, which matters because the line is scaled. A width that
 * isn't a number, such as "auto", counts as 0.
 */
const widthOf = (element: Element | null | undefined) =>
  element ? Number.parseFloat(getComputedStyle(element).width) || 0 : 0;

/** The line under the selected tab, which slides to the next one. */
export function TabIndicator({ listRef, selectedKey, layoutKey }: TabIndicatorProps) {
  const ref = useRef<HTMLDivElement>(null);
  // Null while nothing is drawn, which makes the next placement a jump.
  const last = useRef<Position | null>(null);
  // The attribute is changed on the element itself, so the animation is off without waiting for a
  // render.
  const isNavigating = useNavigationKeyFlag(listRef, () => ref.current?.setAttribute("data-animate", "false"));

  const place = useCallback(
    (isResize: boolean) => {
      const indicator = ref.current;
      // The order must match the children rendered below: the line, then the two caps.
      const [line, firstCap, lastCap] = (indicator?.children ?? []) as unknown as HTMLElement[];
      if (!indicator || !line || !firstCap || !lastCap) return;
      const list = listRef.current?.getBoundingClientRect();
      const tab = listRef.current?.querySelector('[role="tab"][aria-selected="true"]')?.getBoundingClientRect();
      const lineWidth = widthOf(line);
      const capWidth = widthOf(firstCap);
      // Without a selected tab or a measurable width there is nothing to draw. Forgetting the
      // position keeps the line from sliding in from an old place later.
      if (!list?.width || !tab?.width || !lineWidth || !capWidth) {
        indicator.style.visibility = "hidden";
        last.current = null;
        return;
      }
      const next = { left: tab.left - list.left, width: tab.width, selectedKey, layoutKey };
      const before = last.current;
      const hasMoved =
        !before ||
        before.left !== next.left ||
        before.width !== next.width ||
        before.selectedKey !== selectedKey ||
        before.layoutKey !== layoutKey;
      // A resize call that finds nothing changed must stop here, or it would set `data-animate` to
      // false in the middle of a slide.
      if (!hasMoved) return;
      // A folded strip jumps: a new selection first renders all tabs for measuring, which changes
      // `layoutKey`.
      const slides =
        !isResize &&
        before !== null &&
        before.selectedKey !== selectedKey &&
        before.layoutKey === layoutKey &&
        !isNavigating.current;
      indicator.dataset.animate = String(slides);
      // The line runs from the middle of one cap to the middle of the other. For a tab 100 wide,
      // caps of 4 and a line of 8, the stretch is 96 / 8 = 12. A tab narrower than a cap gives 0,
      // not a negative scale.
      const stretch = Math.max(0, next.width - capWidth) / lineWidth;
      line.style.transform = `translateX(${next.left + capWidth / 2}px) scaleX(${stretch})`;
      firstCap.style.transform = `translateX(${next.left}px)`;
      lastCap.style.transform = `translateX(${next.left + next.width - capWidth}px)`;
      indicator.style.visibility = "visible";
      last.current = next;
    },
    [listRef, selectedKey, layoutKey, isNavigating],
  );

  // On mount this runs before React has attached the ref of the surrounding list, so the indicator
  // stays hidden until a later call.
  useLayoutEffect(() => place(false), [place]);
  // The observers call through this ref, so a new selection doesn't need new subscriptions.
  const latestPlace = useRef(place);
  latestPlace.current = place;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another layout has other tabs to watch.
  useEffect(() => {
    const list = listRef.current;
    const watched = list ? [list, ...list.querySelectorAll('[role="tab"]')] : [];
    const unsubscribe = watched.map((element) =>
      sharedResizeObserver.observe(element, () => latestPlace.current(true)),
    );
    return () => {
      for (const stop of unsubscribe) stop();
    };
  }, [listRef, layoutKey]);

  return (
    <div ref={ref} aria-hidden="true" className={styles.tabs__indicator}>
      <div className={styles["tabs__indicator-line"]} />
      <div className={styles["tabs__indicator-cap"]} />
      <div className={styles["tabs__indicator-cap"]} />
    </div>
  );
}
