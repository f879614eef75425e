import type { DateRange } from "./date-range";

interface DatePeriod {
  label: string;
  /** Both ends count. */
  getRange: (today: Temporal.PlainDate) => DateRange;
}

const lastDays = (days: number): DatePeriod => ({
  label: `Last ${days} days`,
  getRange: (today) => ({ from: today.subtract({ days: days - 1 }), to: today }),
});

/** The periods that date filters offer. Each filter takes its choice of them, so that one name means the same days. */
export const DATE_PERIODS = {
  today: { label: "Today", getRange: (today) => ({ from: today, to: today }) },
  yesterday: {
    label: "Yesterday",
    getRange: (today) => ({ from: today.subtract({ days: 1 }), to: today.subtract({ days: 1 }) }),
  },
  last_7_days: lastDays(7),
  last_30_days: lastDays(30),
  last_90_days: lastDays(90),
  last_365_days: lastDays(365),
  this_month: { label: "This month", getRange: (today) => ({ from: today.with({ day: 1 }), to: today }) },
  last_month: {
    label: "Last month",
    getRange(today) {
      const thisMonth = today.with({ day: 1 });
      return { from: thisMonth.subtract({ months: 1 }), to: thisMonth.subtract({ days: 1 }) };
    },
  },
} satisfies Record<string, DatePeriod>;
