import { useMemo } from "react";
import { useNow } from "@/foundation/react/use-now";

/** API usage is always reported in the viewer's own time zone. */
export const getTimezone = (): string => Temporal.Now.timeZoneId();

const readDate = () => Temporal.Now.plainDateISO().toString();

/** Follows the clock, for a page that stays open overnight. */
export function useToday(): Temporal.PlainDate {
  const date = useNow(readDate);
  return useMemo(() => Temporal.PlainDate.from(date), [date]);
}
