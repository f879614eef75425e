/*
 * Keeps track of which alert the bar shows, which one it replaces and along which axis. Each
 * render runs the incoming alerts through followFirstAlert and stores the result at once if it
 * changed. Paging, the timer back to the first alert and the replacement of a lost one update the
 * same state. Alerts are tracked by id, so the index is worked out anew from the list on show.
 */
import { useEffect, useEffectEvent, useState } from "react";
import type { GlobalAlert } from "../global-alert";

interface Carousel {
  /** The last alerts that there were. They stay on screen while the bar closes. */
  retained: GlobalAlert[];
  firstId?: string;
  activeId?: string;
  previousActiveId?: string;
  /** A new alert pushes the old one out downwards; paging moves sideways. */
  leavingAxis: "horizontal" | "vertical";
}

/** Shows a new first alert at once, whichever was on show. */
function followFirstAlert(carousel: Carousel, alerts: GlobalAlert[]): Carousel {
  const first = alerts[0];
  const retained = alerts.length > 0 ? alerts : carousel.retained;
  // The hook sets state during render for any object but the old one, so an unchanged carousel has
  // to come back as itself, or rendering would never settle.
  if (first?.id === carousel.firstId) return retained === carousel.retained ? carousel : { ...carousel, retained };
  if (!first) return { ...carousel, firstId: undefined };
  const hadFirst = carousel.firstId !== undefined;
  // Compares with the list before this update. After [a, b], a new first c moves vertically; if a
  // goes and b becomes first, b was known, so it moves sideways.
  const isNew = carousel.retained.every(({ id }) => id !== first.id);
  return {
    retained,
    firstId: first.id,
    activeId: first.id,
    previousActiveId: hadFirst ? carousel.activeId : undefined,
    leavingAxis: isNew && hadFirst ? "vertical" : "horizontal",
  };
}

export function useAlertCarousel(alerts: GlobalAlert[], returnToFirstAlertDelay: number) {
  const [carousel, setCarousel] = useState<Carousel>(() => ({
    retained: alerts,
    firstId: alerts[0]?.id,
    activeId: alerts[0]?.id,
    leavingAxis: "horizontal",
  }));
  const current = followFirstAlert(carousel, alerts);
  if (current !== carousel) setCarousel(current);

  const { retained, activeId, previousActiveId, leavingAxis } = current;
  const shown = alerts.length > 0 ? alerts : retained;
  const activeIndex = shown.findIndex(({ id }) => id === activeId);

  function activate(id: string | undefined): void {
    setCarousel((state) =>
      id === undefined || id === state.activeId
        ? state
        : { ...state, activeId: id, previousActiveId: state.activeId, leavingAxis: "horizontal" },
    );
  }

  const isEmpty = shown.length === 0;
  // With [a, b] and b on show, losing b leaves the first id unchanged, so followFirstAlert doesn't
  // step in and the index is -1.
  const isLost = !isEmpty && activeIndex === -1;
  const replaceLost = useEffectEvent(() => {
    setCarousel((state) => ({ ...state, activeId: shown[0]?.id, previousActiveId: undefined }));
  });
  useEffect(() => {
    if (isLost) replaceLost();
  }, [isLost]);

  const returnToFirst = useEffectEvent(() => activate(shown[0]?.id));
  useEffect(() => {
    if (activeIndex === 0 || isEmpty) return;
    const timer = setTimeout(() => returnToFirst(), returnToFirstAlertDelay);
    return () => clearTimeout(timer);
  }, [activeIndex, isEmpty, returnToFirstAlertDelay]);

  return {
    alerts: shown,
    activeId,
    activeIndex,
    previousActiveId,
    leavingAxis,
    // A step past either end finds no id, and activate then keeps the state, so paging doesn't
    // wrap around.
    navigate: (delta: number) => activate(shown[activeIndex + delta]?.id),
    onLeaveEnd: () => setCarousel((state) => ({ ...state, leavingAxis: "horizontal" })),
    /** Drops the alerts of a bar that has closed. */
    clear: () => setCarousel((state) => ({ ...state, retained: [] })),
  };
}
