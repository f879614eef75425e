/*
 * Keeps a component's idea of today current while it stays open. State starts from the clock, and
 * a refresh runs on mount, just after each midnight and whenever the page's visibility changes;
 * the seven-day window is derived from that state.
 */
import { useEffect, useMemo, useState } from "react";
import { currentTimeZone } from "@/foundation/format/date.convert";

function readCurrentDate() {
  const timezone = currentTimeZone();
  return { date: Temporal.Now.plainDateISO(timezone), timezone };
}

/** Today in the browser's time zone. The value keeps its identity until either changes. */
export function useCurrentDate() {
  const [current, setCurrent] = useState(readCurrentDate);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    function refresh() {
      const next = readCurrentDate();
      setCurrent((last) => (last.date.equals(next.date) && last.timezone === next.timezone ? last : next));
      const midnight = next.date.add({ days: 1 }).toZonedDateTime(next.timezone).epochMilliseconds;
      // A visibility change can arrive while a timer is pending; without this, each would start
      // another chain.
      clearTimeout(timer);
      // The extra second makes sure that the new day has begun.
      timer = setTimeout(refresh, midnight + 1000 - Date.now());
    }
    refresh();
    document.addEventListener("visibilitychange", refresh);
    return () => {
      clearTimeout(timer);
      document.removeEventListener("visibilitychange", refresh);
    };
  }, []);
  return current;
}

/** The seven days that end today. */
export function useLastSevenDays() {
  const { date, timezone } = useCurrentDate();
  return useMemo(() => ({ from: date.subtract({ days: 6 }), to: date, timezone }), [date, timezone]);
}

export type ConversionWindow = ReturnType<typeof useLastSevenDays>;
