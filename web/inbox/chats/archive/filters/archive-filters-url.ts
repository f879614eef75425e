/*
 * Translates the archive's filters into URL parameters and back. `FORMS` pairs a reader with a
 * writer for each filter; `readArchiveFiltersFromUrl` runs the readers over all filters, and
 * `archiveFiltersToQuery` runs the writers over the applied ones. A reader returns null for what
 * it can't use, and the filter then keeps its default. Operators travel apart from the values, as
 * markers that name the filter they belong to. The functions at the end work on query strings
 * alone, to compare them, filter them or replace one set with another.
 */
import { isEqual, mapValues } from "es-toolkit";
import { toPlainDateString } from "@/foundation/format/date.convert";
import {
  ArchiveDateRange,
  type ArchiveDateValue,
  computeArchiveDateRange,
  createSpanValue,
  DEFAULT_SPAN,
  findArchiveDateRange,
  isValidDate,
  toArchiveDateRange,
} from "./archive-date-range";
import {
  type ArchiveFilterKey,
  type ArchiveFilters,
  type ArchiveFilterValues,
  type ChoiceFilterKey,
  DEFAULT_ARCHIVE_FILTERS,
  FilterOperator,
  getAppliedKeys,
  toChoice,
} from "./archive-filters";

/** The archive's filter parameters. `buildChatArchiveLink` writes some of them too. */
export const ArchiveParam = {
  DATE_RANGE_ID: "date_range",
  DATE_FROM: "date_from",
  DATE_TO: "date_to",
  DATETIME_FROM: "datetime_from",
  DATETIME_TO: "datetime_to",
  AGENT: "agent[]",
  AI_AGENT: "ai_agent[]",
  GROUP: "group[]",
  TAG: "tag[]",
  CHANNEL: "channel[]",
  COUNTRY: "country[]",
  COMMENT: "comment",
  RATE: "rate",
  REPLIED: "replied",
  AI_RESOLUTION_STATUS: "ai_resolution_status",
  SALE_STATUS: "sale_status",
  ORDER_TIMING: "order_timing",
  CUSTOMER_EMAIL: "customer_email",
  CUSTOMER_ID: "customer_id",
  CHILD_CUSTOMER_ID: "child_customer_id",
  CAMPAIGN_ID: "campaign_id",
  AND: "op:and[]",
  EXCLUDE: "op:exclude[]",
} as const;

type Parameter = [name: string, value: string];

/**
 * `read` returns null for a missing or unusable value. `write` returns a list, since a filter may
 * need several parameters or, for an invalid date, none.
 */
interface UrlForm<Value> {
  read: (params: URLSearchParams) => Value | null;
  write: (value: Value) => Parameter[];
}

const list = (name: string): UrlForm<string[]> => ({
  read(params) {
    // Empty items, as in `tag[]=`, are dropped. If nothing is left, the filter counts as absent,
    // not as set to an empty list.
    const items = params.getAll(name).filter(Boolean);
    return items.length > 0 ? items : null;
  },
  write: (items) => items.map((item) => [name, item]),
});

const text = (name: string): UrlForm<string> => ({
  // `||` also turns an empty text into null, so `customer_email=` sets no filter.
  read: (params) => params.get(name) || null,
  write: (value) => [[name, value]],
});

const choice = <Key extends ChoiceFilterKey>(key: Key, name: string) => ({
  read: (params: URLSearchParams) => toChoice(key, params.get(name)),
  write: text(name).write,
});

function parseDay(day: string | null): Date | undefined {
  // With a time but no zone the text is read as local time; a bare date would be read as UTC and
  // could fall on another local day. A null day makes an invalid date and ends as undefined.
  const date = new Date(`${day}T00:00:00`);
  // `Date` rolls 31 February over into March.
  return isValidDate(date) && toPlainDateString(date.getTime()) === day ? date : undefined;
}

function readDate(params: URLSearchParams): ArchiveDateValue | null {
  // `date_from` holds either a day or a span: `-45m` gives the amount 45 and the unit `m`. A span
  // is tried first and wins over `date_range`. The pattern wants a first digit from 1 to 9, so
  // `-0h` isn't a span.
  const [, amount, unit] = params.get(ArchiveParam.DATE_FROM)?.match(/^-([1-9]\d*)([mh])$/) ?? [];
  if (amount) return createSpanValue({ value: Number(amount), unit: unit === "h" ? "hours" : "minutes" });

  const id = toArchiveDateRange(params.get(ArchiveParam.DATE_RANGE_ID));
  if (id === ArchiveDateRange.CreatedInLast) return createSpanValue(DEFAULT_SPAN);
  // The bounds are worked out on reading, so a link with `last_month` means the month before the
  // day it is opened.
  if (id && id !== ArchiveDateRange.CustomPeriod) return { dateRangeFilterId: id, ...computeArchiveDateRange(id) };

  const [start, end] = [parseDay(params.get(ArchiveParam.DATE_FROM)), parseDay(params.get(ArchiveParam.DATE_TO))];
  // Half a period isn't used: one missing or impossible day leaves the whole date filter at its
  // default.
  if (!start || !end) return null;
  const period = computeArchiveDateRange(ArchiveDateRange.CustomPeriod, start, end);
  // Days that match a preset take its id. On 30 March 2026, 24 to 30 March is read as
  // `last_7_days` and is written back that way.
  return { dateRangeFilterId: findArchiveDateRange(period), ...period };
}

function writeDate({ dateRangeFilterId: id, from, to, createdInLast: span }: ArchiveDateValue): Parameter[] {
  if (!isValidDate(from) || !isValidDate(to)) return [];
  if (id === ArchiveDateRange.CustomPeriod) {
    return [
      [ArchiveParam.DATE_FROM, toPlainDateString(from.getTime())],
      [ArchiveParam.DATE_TO, toPlainDateString(to.getTime())],
    ];
  }
  const preset: Parameter = [ArchiveParam.DATE_RANGE_ID, id];
  if (id !== ArchiveDateRange.CreatedInLast || !span) return [preset];
  // The unit shrinks to its first letter, so 45 minutes becomes `-45m`, the form that `readDate`
  // matches.
  return [preset, [ArchiveParam.DATE_FROM, `-${span.value}${span.unit[0]}`]];
}

const COMMENTED = "_commented";

const FORMS: { [Key in ArchiveFilterKey]: UrlForm<ArchiveFilterValues[Key]> } = {
  date: { read: readDate, write: writeDate },
  dateTimeRange: {
    read(params) {
      const [from, to] = [params.get(ArchiveParam.DATETIME_FROM), params.get(ArchiveParam.DATETIME_TO)];
      // Both times must be present and parse. They are kept as the original texts, so writing them
      // back changes nothing.
      return from && to && isValidDate(new Date(from)) && isValidDate(new Date(to)) ? { from, to } : null;
    },
    write: ({ from, to }) => [
      [ArchiveParam.DATETIME_FROM, from],
      [ArchiveParam.DATETIME_TO, to],
    ],
  },
  agent: list(ArchiveParam.AGENT),
  aiAgent: list(ArchiveParam.AI_AGENT),
  group: list(ArchiveParam.GROUP),
  tag: list(ArchiveParam.TAG),
  channel: list(ArchiveParam.CHANNEL),
  country: list(ArchiveParam.COUNTRY),
  rating: {
    read(params) {
      const rate = params.get(ArchiveParam.RATE);
      const isCommented = params.get(ArchiveParam.COMMENT) === "1";
      // `rate=rated_bad` with `comment=1` becomes `rated_bad_commented`. There is no
      // `rated_commented`, so `rate=rated` with a comment falls back to `rated`. A missing rate
      // gives `null_commented`, which is no option either.
      return (isCommented ? toChoice("rating", rate + COMMENTED) : null) ?? toChoice("rating", rate);
    },
    write(option) {
      // Splits the option into the two parameters that `read` joins.
      const rate: Parameter = [ArchiveParam.RATE, option.replace(COMMENTED, "")];
      return option.endsWith(COMMENTED) ? [[ArchiveParam.COMMENT, "1"], rate] : [rate];
    },
  },
  replyStatus: choice("replyStatus", ArchiveParam.REPLIED),
  aiResolutionStatus: choice("aiResolutionStatus", ArchiveParam.AI_RESOLUTION_STATUS),
  saleStatus: choice("saleStatus", ArchiveParam.SALE_STATUS),
  orderTiming: choice("orderTiming", ArchiveParam.ORDER_TIMING),
  customerEmail: text(ArchiveParam.CUSTOMER_EMAIL),
  customerId: text(ArchiveParam.CUSTOMER_ID),
  childCustomerId: text(ArchiveParam.CHILD_CUSTOMER_ID),
  campaign: {
    read(params) {
      const id = params.get(ArchiveParam.CAMPAIGN_ID) ?? "";
      // `0` is a valid id, so a campaign has to be tested against null and not for truthiness.
      return /^\d+$/.test(id) ? Number(id) : null;
    },
    write: (id) => [[ArchiveParam.CAMPAIGN_ID, String(id)]],
  },
};

/**
 * `Or` and `Is` have no marker; without one, a filter is read back with no operator.
 */
const OPERATOR_MARKERS: Partial<Record<FilterOperator, string>> = {
  [FilterOperator.And]: ArchiveParam.AND,
  [FilterOperator.Exclude]: ArchiveParam.EXCLUDE,
};

function readOperator(params: URLSearchParams, key: ArchiveFilterKey): FilterOperator | undefined {
  // The second argument of `has` asks for this filter's key among the marker's values. If both
  // markers name `tag`, `And` wins. Markers for filters that don't support them are ignored, as in
  // `op:and[]=country`.
  if (key === "tag" && params.has(ArchiveParam.AND, key)) return FilterOperator.And;
  const canExclude = key === "tag" || key === "country";
  return canExclude && params.has(ArchiveParam.EXCLUDE, key) ? FilterOperator.Exclude : undefined;
}

/** Whatever can't be read, as in an old or edited link, keeps its default. */
export function readArchiveFiltersFromUrl(params: URLSearchParams, defaults = DEFAULT_ARCHIVE_FILTERS): ArchiveFilters {
  return mapValues(defaults, (entry, key) => {
    const value = FORMS[key].read(params);
    if (value === null) return entry;
    // The spread keeps `hidden` from the default entry. The operator is replaced even by
    // undefined, so one from `defaults` never applies to a value from the URL.
    return { ...entry, isSelected: true, value, filterOperator: readOperator(params, key), loadedFromUrl: true };
  }) as ArchiveFilters;
}

function writeFilter<Key extends ArchiveFilterKey>(filters: ArchiveFilters, key: Key): Parameter[] {
  const { value, filterOperator = FilterOperator.Or } = filters[key];
  const parameters = value === null ? [] : FORMS[key].write(value);
  const marker = OPERATOR_MARKERS[filterOperator];
  // A marker is added only next to values, since alone it would name a filter that isn't in the
  // query. Tags a and b with `And` give `tag[]=a`, `tag[]=b`, `op:and[]=tag`.
  return marker && parameters.length > 0 ? [...parameters, [marker, key]] : parameters;
}

/** The applied filters as a query string, without the question mark. */
export const archiveFiltersToQuery = (filters: ArchiveFilters): string =>
  new URLSearchParams(getAppliedKeys(filters).flatMap((key) => writeFilter(filters, key))).toString();

/** Whether two query strings hold the same parameters, in whatever order. */
export function areArchiveQueriesEqual(first: string, second: string): boolean {
  // Each pair becomes one JSON text, which keeps name and value apart. Repeats are kept, so
  // `a=1&a=1` differs from `a=1`.
  const toSorted = (query: string) => [...new URLSearchParams(query)].map((entry) => JSON.stringify(entry)).sort();
  return isEqual(toSorted(first), toSorted(second));
}

const FILTER_PARAMS: string[] = Object.values(ArchiveParam);

/** A query string without the parameters that aren't filters. */
export const pickFilterParams = (query: string): string =>
  new URLSearchParams([...new URLSearchParams(query)].filter(([name]) => FILTER_PARAMS.includes(name))).toString();

/** The changes that replace all filters in the URL with those of a query string. */
export function toFilterParamChanges(query: string): Record<string, string[]> {
  const params = new URLSearchParams(query);
  // Each filter parameter gets an entry, with an empty list if the query lacks it, so the changes
  // also cover the parameters that have to go.
  return Object.fromEntries(FILTER_PARAMS.map((name) => [name, params.getAll(name)]));
}
