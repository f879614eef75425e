import { useMemo } from "react";
import { plainDateToDate } from "@/foundation/format/date.convert";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DateRange } from "@/foundation/format/date-range";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { type DateCondition, dateFilterKeys } from "./ticket-filter-keys";

/** The periods that stand in URLs and saved views by their names, so that "yesterday" moves on with the days. */
export const NAMED_PERIODS = ["today", "yesterday", "last_7_days", "last_month"] as const;

export function findNamedPeriod(name: string | undefined) {
  const id = NAMED_PERIODS.find((period) => period === name);
  return id && { id, ...DATE_PERIODS[id] };
}

/** Whole days of the device's time zone. */
export const toDayBounds = ({ from, to }: DateRange): Required<DateCondition> => ({
  from: plainDateToDate(from).toISOString(),
  to: plainDateToDate(to, Temporal.PlainTime.from("23:59:59.999")).toISOString(),
});

/** The filters as the service takes them: with the days that a named period means today. */
export function resolvePeriods(filters: TicketFilters, today = Temporal.Now.plainDateISO()): TicketFilters {
  const resolved = { ...filters };
  for (const { from, to } of Object.values(dateFilterKeys)) {
    const period = findNamedPeriod(filters[from]);
    if (!period) continue;
    const bounds = toDayBounds(period.getRange(today));
    resolved[from] = bounds.from;
    resolved[to] = bounds.to;
  }
  return resolved;
}

/** Filters whose days move on at midnight. */
export function useResolvedPeriods<Filters extends TicketFilters | undefined>(filters: Filters) {
  const today = useCurrentDate().date;
  return useMemo(() => filters && resolvePeriods(filters, today), [filters, today]);
}
