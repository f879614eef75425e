import { useEffect, useState } from "react";
import { storesStorage } from "@/foundation/storage/stores.instance";

interface Strip {
  /** The window's, since it decides how the text wraps. */
  width: number;
  height: number;
}

const EXPECTED_FOR = 10_000;
const OPENING_TIME = 600;

/** Keeps toasts clear of the strip while it has a height, and has the page leave room for it when it loads again. */
export function useStripHeight(height: number): void {
  useEffect(() => {
    if (height === 0) return;
    const { style } = document.documentElement;
    style.setProperty("--toast-top-offset", `${height}px`);
    storesStorage().setAlertsStripStoreData({ width: innerWidth, height } satisfies Strip);
    return () => {
      style.removeProperty("--toast-top-offset");
      storesStorage().setAlertsStripStoreData({});
    };
  }, [height]);
}

/**
 * The room to leave for alerts that were on show when the page was left. They arrive after the first screen, and would
 * move it from under the mouse.
 */
export function useExpectedStripHeight(isVisible: boolean): number {
  const [height, setHeight] = useState(() => {
    const strip = storesStorage().getAlertsStripStoreData<Strip>();
    return strip.width === innerWidth ? (strip.height ?? 0) : 0;
  });
  useEffect(() => {
    const timer = setTimeout(() => setHeight(0), isVisible ? OPENING_TIME : EXPECTED_FOR);
    return () => clearTimeout(timer);
  }, [isVisible]);
  return height;
}
