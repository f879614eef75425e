import { differenceInHours } from "date-fns";
import type { DateRange } from "./range-date-picker.types";

const days = new Intl.DateTimeFormat("en-US", { month: "short", day: "numeric" });
const times = new Intl.DateTimeFormat("en-US", { month: "short", day: "numeric", hour: "numeric", minute: "2-digit" });

/** What a relative period covers now. Hours only count in short ones. */
export function describePeriod({ from, to }: DateRange): string {
  if (!from || !to) return "";
  return (differenceInHours(to, from) > 48 ? days : times).formatRange(from, to);
}
