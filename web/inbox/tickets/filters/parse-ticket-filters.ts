import { isEqual, mapValues, pick, pickBy } from "es-toolkit";
import { toZoned } from "@/foundation/format/date.convert";
import { TicketPriority, TicketRateFilter, TicketSource, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { MY_TEAMS, type TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { findNamedPeriod } from "./named-periods";
import { parseSpan } from "./relative-span";
import { dateFilterKeys, isEmptyFilterValue } from "./ticket-filter-keys";

const isIdList = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((id) => typeof id === "string");

function parseAssignment(text: string): TicketFilters["assignment"] {
  try {
    const parts: [string, { ID?: unknown } | null][] = Object.entries(JSON.parse(text) ?? {});
    return Object.fromEntries(
      parts
        .map(([name, part]) => [name, { ID: part?.ID }] as const)
        .filter(([name, { ID }]) =>
          name === "team" ? ID === MY_TEAMS || isIdList(ID) : name === "agent" && isIdList(ID),
        ),
    );
  } catch (error) {
    console.warn("Failed to parse assignment filter:", error);
    return undefined;
  }
}

function parseDate(text: string): string | undefined {
  if (parseSpan(text) || findNamedPeriod(text)) return text;
  try {
    toZoned(text);
    return text;
  } catch {
    return undefined;
  }
}

const parseText = (text: string) => text;
const parseList = (text: string) => text.split(",").filter(Boolean);
const oneOf =
  <const Value>(...values: Value[]) =>
  (text: string) =>
    values.find((value) => String(value) === text);
const membersOf =
  <Value>(values: Record<string, Value>) =>
  (text: string) =>
    parseList(text).flatMap((part) => Object.values(values).filter((value) => String(value) === part));

function parseRate(text: string): TicketRateFilter[] {
  const rates = membersOf(TicketRateFilter)(text);
  const exclusive = [TicketRateFilter.Rated, TicketRateFilter.NotRated].find((rate) => rates.includes(rate));
  return exclusive ? [exclusive] : rates;
}

/** Set by system views alone, or by the request. */
type KeyOutsideUrl = "timezone" | "eventsScope" | "deliveryStatus" | "deliveryUpdatedAtFrom";

/** How each parameter of the URL is read. What is malformed gives nothing. */
type Parsers = { [Key in Exclude<keyof TicketFilters, KeyOutsideUrl>]-?: (text: string) => TicketFilters[Key] };

/** The parameters that make up a view's conditions. */
const viewParsers = {
  assignment: parseAssignment,
  createdDateFrom: parseDate,
  createdDateTo: parseDate,
  follower: parseList,
  language: parseList,
  updatedDateFrom: parseDate,
  updatedDateTo: parseDate,
  lastMessageFrom: parseDate,
  lastMessageTo: parseDate,
  priority: membersOf(TicketPriority),
  rate: parseRate,
  detailedSource: membersOf(TicketSource),
  status: membersOf(TicketStatus),
  tagIDs: parseList,
  hasTags: oneOf(false),
  // It comes from the view alone.
  silo: () => undefined,
  "requester.email": parseText,
  hasAssignee: oneOf(true, false),
  hasAttachments: oneOf(true, false),
  customerID: parseText,
} satisfies Partial<Parsers>;

/** What a condition can be about, so that views keep it. */
export type ViewFilterKey = keyof typeof viewParsers;

export const filterParsers: Parsers = {
  ...viewParsers,
  customFieldsExist: parseList,
  hasParent: oneOf(true, false),
  query: parseText,
  page: (text) => [Number(text)].find((page) => Number.isInteger(page) && page > 0),
  order: oneOf("asc", "desc"),
  sortBy: oneOf("lastMessageAt"),
};

export const ticketViewFilterKeys = Object.keys(viewParsers) as ViewFilterKey[];

const withoutEmpty = (filters: TicketFilters): TicketFilters => pickBy(filters, (value) => !isEmptyFilterValue(value));

/** The filters that the URL gives. Whatever is malformed is left out. */
export function parseTicketFilters(params: URLSearchParams): TicketFilters {
  const filters = mapValues(filterParsers, (parse, key) => {
    const text = params.get(key);
    return text ? parse(text) : undefined;
  }) as TicketFilters;
  for (const { from, to } of Object.values(dateFilterKeys)) {
    // A named period brings its own end.
    if (findNamedPeriod(filters[from]) || findNamedPeriod(filters[to])) filters[to] = undefined;
  }
  if (filters.hasTags === false) filters.tagIDs = undefined;
  return withoutEmpty(filters);
}

/** Reduces filters to the form that views store. */
export const toViewFilters = (filters: TicketFilters): TicketFilters =>
  withoutEmpty(pick(filters, ticketViewFilterKeys));

function sortLists(value: unknown): unknown {
  if (Array.isArray(value)) return value.toSorted();
  return value && typeof value === "object" ? mapValues(value, sortLists) : value;
}

/** The order of chosen values doesn't count, nor the silo, which is the same for all custom views. */
export function hasSameConditions(a: TicketFilters, b: TicketFilters): boolean {
  const normalize = (filters: TicketFilters) => sortLists(toViewFilters({ ...filters, silo: undefined }));
  return isEqual(normalize(a), normalize(b));
}
