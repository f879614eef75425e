/*
 * Formats any date input through `Intl.DateTimeFormat`, by a named format or by single options.
 * `formatDate` settles the options and the zone, then takes a formatter from a shared cache or
 * makes one.
 */
import { currentTimeZone, type TemporalInput, toZoned } from "./date.convert";

export const DateFormat = {
  DateMediumTimeShort: "date-medium-time-short",
  DateOnlyMedium: "date-only-medium",
  DateOnlyMediumNoYear: "date-only-medium-no-year",
  DateOnlyLongNoYear: "date-only-long-no-year",
  TimeOnlyShort: "time-only-short",
  TimeOnlyMedium: "time-only-medium",
} as const;
/**
 * The type shares its name with the object, so one import serves for both.
 */
export type DateFormat = (typeof DateFormat)[keyof typeof DateFormat];

export interface DateFormatOptions extends Intl.DateTimeFormatOptions {
  locale?: string;
}

/**
 * A `dateStyle` brings the year along, so the formats without a year list day and month instead.
 */
const NAMED_FORMATS: Record<DateFormat, DateFormatOptions> = {
  "date-medium-time-short": { dateStyle: "medium", timeStyle: "short" },
  "date-only-medium": { dateStyle: "medium" },
  "date-only-medium-no-year": { day: "numeric", month: "short" },
  "date-only-long-no-year": { day: "numeric", month: "long" },
  "time-only-short": { timeStyle: "short" },
  "time-only-medium": { timeStyle: "medium" },
};

/**
 * Any of these says what to show. Other options, such as `hour12` or `timeZone`, only say how, and
 * leave the default fields in place.
 */
const EXPLICIT_FIELDS = [
  "weekday",
  "era",
  "year",
  "month",
  "day",
  "dayPeriod",
  "hour",
  "minute",
  "second",
  "fractionalSecondDigits",
  "dateStyle",
  "timeStyle",
] as const;

const DEFAULT_FIELDS: Intl.DateTimeFormatOptions = {
  year: "numeric",
  month: "numeric",
  day: "numeric",
  hour: "numeric",
  minute: "numeric",
  second: "numeric",
  timeZoneName: "short",
};

// Making a formatter costs far more than using it, and lists format a date in every row.
const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * The key follows the order of the properties, so equal options in another order get a formatter
 * of their own.
 */
function getFormatter(locale: string, options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const key = locale + JSON.stringify(options);
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale, options);
  formatters.set(key, formatter);
  return formatter;
}

export function formatDate(input: TemporalInput, format: DateFormat | DateFormatOptions = {}): string {
  const options = typeof format === "string" ? NAMED_FORMATS[format] : format;
  const { locale = "en-US", timeZone = currentTimeZone(), ...fields } = options;
  const date = toZoned(input, timeZone);
  // The defaults must stay out once a field is chosen: Intl throws when `dateStyle` or `timeStyle`
  // meets single fields such as `year`.
  const hasExplicitFields = EXPLICIT_FIELDS.some((field) => fields[field] !== undefined);
  // The zone is taken from the date and not from the options, because a zoned input keeps its own.
  return getFormatter(locale, {
    ...(hasExplicitFields ? fields : { ...DEFAULT_FIELDS, ...fields }),
    timeZone: date.timeZoneId,
  }).format(date.epochMilliseconds);
}
