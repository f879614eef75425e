/*
 * Turns the current date into a seven-day window that keeps its identity until the date or zone
 * changes.
 */
import { useMemo } from "react";
import { useCurrentDate } from "@/foundation/react/use-current-date";

/** The seven days that end today. */
export function useLastSevenDays() {
  const { date, timezone } = useCurrentDate();
  return useMemo(() => ({ from: date.subtract({ days: 6 }), to: date, timezone }), [date, timezone]);
}

export type ConversionWindow = ReturnType<typeof useLastSevenDays>;
