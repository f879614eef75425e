import { useEffect, useState } from "react";
import { useValueAtRest } from "@/foundation/react/use-value-at-rest";
import { storesStorage } from "@/foundation/storage/stores.instance";

interface Strip {
  /** The window's, since it decides how the text wraps. */
  width: number;
  height: number;
}

/** The height of an alert that fits into one line. */
export const ONE_LINE_HEIGHT = 42;
const EXPECTED_FOR = 10_000;
const OPENING_TIME = 600;

function rememberHeight(height: number): void {
  storesStorage().setAlertsStripStoreData({ width: innerWidth, height } satisfies Strip);
}

/** Undefined where the alerts have not been shown in a window as wide as this. */
function getExpectedHeight(): number | undefined {
  const { width, height } = storesStorage().getAlertsStripStoreData<Strip>();
  return height === 0 || width === innerWidth ? height : undefined;
}

/**
 * Keeps toasts clear of the strip, and has the page leave room for it when it loads again.
 *
 * @param height Zero once the strip has closed, undefined while nothing is known.
 */
export function useStripHeight(height: number | undefined): void {
  useEffect(() => {
    if (height === undefined) return;
    rememberHeight(height);
    const { style } = document.documentElement;
    style.setProperty("--toast-top-offset", `${height}px`);
    return () => void style.removeProperty("--toast-top-offset");
  }, [height]);
}

/**
 * The room to leave for alerts, which arrive after the first screen and would move it from under the pointer. Undefined
 * while that is the room of the `FIRST_ALERT`.
 *
 * @param isVisible Undefined until the code of the alerts has loaded.
 */
export function useExpectedStripHeight(isVisible: boolean | undefined): number | undefined {
  const [height, setHeight] = useState(getExpectedHeight);
  useEffect(() => {
    if (isVisible === undefined) return;
    function giveUpRoom(): void {
      setHeight(0);
      if (!isVisible) rememberHeight(0);
    }
    const timer = setTimeout(giveUpRoom, isVisible ? OPENING_TIME : EXPECTED_FOR);
    return () => clearTimeout(timer);
  }, [isVisible]);
  return useValueAtRest(height);
}
