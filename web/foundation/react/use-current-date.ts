import { useCallback, useMemo, useSyncExternalStore } from "react";
import { currentTimeZone } from "../format/date.convert";

/** Calls back a second after each midnight, and when the user leaves the page or comes back to it. */
function followDays(onChange: () => void, timezone?: string): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  function awaitMidnight() {
    const zone = timezone ?? currentTimeZone();
    const midnight = Temporal.Now.plainDateISO(zone).add({ days: 1 }).toZonedDateTime(zone).epochMilliseconds;
    clearTimeout(timer);
    timer = setTimeout(refresh, midnight + 1000 - Date.now());
  }
  function refresh() {
    onChange();
    awaitMidnight();
  }
  awaitMidnight();
  document.addEventListener("visibilitychange", refresh);
  return () => {
    clearTimeout(timer);
    document.removeEventListener("visibilitychange", refresh);
  };
}

/**
 * Today in a time zone, the browser's by default, for a page that stays open overnight. The value keeps its identity
 * until the day or the zone changes.
 */
export function useCurrentDate(timezone?: string) {
  const subscribe = useCallback((onChange: () => void) => followDays(onChange, timezone), [timezone]);
  const day = useSyncExternalStore(subscribe, () => {
    const zone = timezone ?? currentTimeZone();
    return `${Temporal.Now.plainDateISO(zone)}[${zone}]`;
  });
  return useMemo(() => {
    const start = Temporal.ZonedDateTime.from(day);
    return { date: start.toPlainDate(), timezone: start.timeZoneId };
  }, [day]);
}
