import { endOfMonth, format, startOfMonth, subDays, subMonths } from "date-fns";
import type { DayRange } from "./playbook-filters";

interface DayPreset {
  id: string;
  label: string;
  days: Record<keyof DayRange, string>;
}

export const toDay = (date: Date): string => format(date, "yyyy-MM-dd");

export function getCreatedOnPresets(now: Date): DayPreset[] {
  const create = (id: string, label: string, from: Date, to = from) => ({
    id,
    label,
    days: { from: toDay(from), to: toDay(to) },
  });
  const lastMonth = subMonths(now, 1);
  return [
    create("TODAY", "Today", now),
    create("YESTERDAY", "Yesterday", subDays(now, 1)),
    create("LAST_7_DAYS", "Last 7 days", subDays(now, 6), now),
    create("LAST_MONTH", "Last month", startOfMonth(lastMonth), endOfMonth(lastMonth)),
  ];
}
