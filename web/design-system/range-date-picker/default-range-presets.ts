import { endOfMonth, startOfMonth, subDays, subMonths } from "date-fns";
import type { DateRangePreset } from "./range-date-picker.types";

/** The periods that people ask for most. */
export function getDefaultRangePresets(today: Date): DateRangePreset[] {
  const yesterday = subDays(today, 1);
  const lastMonth = subMonths(today, 1);
  return [
    { kind: "fixed", id: "today", label: "Today", value: { from: today, to: today } },
    { kind: "fixed", id: "yesterday", label: "Yesterday", value: { from: yesterday, to: yesterday } },
    { kind: "fixed", id: "last-7-days", label: "Last 7 days", value: { from: subDays(today, 6), to: today } },
    { kind: "fixed", id: "last-30-days", label: "Last 30 days", value: { from: subDays(today, 29), to: today } },
    {
      kind: "fixed",
      id: "last-month",
      label: "Last month",
      value: { from: startOfMonth(lastMonth), to: endOfMonth(lastMonth) },
    },
    { kind: "calendar", id: "custom", label: "Custom date range" },
  ];
}
