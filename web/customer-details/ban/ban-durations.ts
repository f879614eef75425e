/**
 * Ban lengths offered in the dialog, shortest first.
 */
export const BAN_DURATIONS = [
  { days: 1, label: "1 day" },
  { days: 3, label: "3 days" },
  { days: 7, label: "1 week" },
  { days: 30, label: "1 month" },
  { days: 365, label: "1 year" },
];

/**
 * Must equal one of the `days` above, or no option starts out checked.
 */
export const DEFAULT_BAN_DAYS = 7;
