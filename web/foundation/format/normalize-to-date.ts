/** The last day of a period that is given as a year, a month or a day. @public */
export function normalizeToDate(period: string): string {
  if (/^\d{4}$/.test(period)) return `${period}-12-31`;
  if (/^\d{4}-(0[1-9]|1[0-2])$/.test(period)) {
    return `${period}-${Temporal.PlainYearMonth.from(period).daysInMonth}`;
  }
  if (!/^\d{4}-\d{2}-\d{2}$/.test(period)) throw new Error(`normalizeToDate: Invalid to date format: ${period}`);
  return period;
}
