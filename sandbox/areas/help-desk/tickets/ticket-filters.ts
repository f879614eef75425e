/*
 * Turns ticket filters into one function that says whether a ticket matches. `parseQuery` and
 * `flattenFilters` bring URL parameters and nested objects into the same form, a map from dotted
 * path to a list of texts. `createMatcher` makes a check of each entry, using `TESTS` for values
 * and `TIMES` for the limits of a period. A ticket has to pass all of these checks.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { isFields } from "../../../core/schemas";
import { invalid } from "../../../core/service-error";
import type { StoredTicket } from "../help-desk.types";
import { readTime } from "./filter-times";
import type { listQuery } from "./list-page";
import { isMessage } from "./tickets";

/** Filter values by dotted path, whether they came from a URL's query or from nested objects. */
export type TicketFilterValues = Map<string, string[]>;

/**
 * The recursion passes `into` along, so all levels fill one map. {assignment: {team: {ID: "t1"}},
 * priority: 10} gives "assignment.team.ID" with ["t1"] and "priority" with ["10"]. Null and
 * undefined leave no entry.
 */
export function flattenFilters(value: unknown, path = "", into: TicketFilterValues = new Map()): TicketFilterValues {
  if (value === null || value === undefined) return into;
  if (isFields(value)) {
    for (const [name, inner] of Object.entries(value)) flattenFilters(inner, path ? `${path}.${name}` : name, into);
  } else {
    into.set(path, (Array.isArray(value) ? value : [value]).map(String));
  }
  return into;
}

/**
 * Repeated names add up, with or without brackets: both "tagIDs[]=a&tagIDs[]=b" and
 * "tagIDs=a&tagIDs=b" give "tagIDs" with ["a", "b"].
 */
export function parseQuery(query: URLSearchParams): TicketFilterValues {
  const filters: TicketFilterValues = new Map();
  for (const [name, value] of query) {
    const path = name.replace(/\[\]$/, "");
    filters.set(path, [...(filters.get(path) ?? []), value]);
  }
  return filters;
}

const hasAttachments = ({ events }: StoredTicket) =>
  events.some((event) => event.type === "message" && event.message.attachments?.length);

const getTexts = ({ subject, shortID, requester, events }: StoredTicket) => [
  subject,
  shortID,
  requester.email,
  requester.name ?? "",
  ...events.map((event) => (event.type === "message" ? (event.message.text ?? "") : "")),
];

/**
 * Each word must occur somewhere, also inside a longer word, but the words may be in different
 * fields. Joining with line breaks keeps a word from matching across two fields.
 */
export function containsWords(ticket: StoredTicket, query: string): boolean {
  const text = getTexts(ticket).join("\n").toLowerCase();
  return query
    .toLowerCase()
    .split(/\s+/)
    .every((word) => text.includes(word));
}

/**
 * Compares as text, because the wanted value arrives as "true" or "false". Only the first value
 * counts.
 */
const isFlag = (value: boolean, [wanted]: string[]) => String(value) === wanted;

type Test = (ticket: StoredTicket, wanted: string[], agent: FernholtAgent) => boolean;

/**
 * Derived from `TicketFilters`, so a filter added there without a test is a type error in `TESTS`.
 * Period limits and paging parameters are left out, as they are handled elsewhere.
 */
type TestName =
  | Exclude<keyof TicketFilters, `${string}${"From" | "To"}` | keyof typeof listQuery.shape | "assignment">
  | `assignment.${"agent" | "team"}.ID`;

/**
 * "ME" and "MY_TEAMS" stand for the agent who asks, so the same filters can match different
 * tickets for different agents.
 */
const TESTS: Record<TestName, Test> = {
  "assignment.agent.ID": ({ assignment }, wanted, { ID }) =>
    wanted.map((id) => (id === "ME" ? ID : id)).includes(assignment.agent?.ID ?? ""),
  "assignment.team.ID": ({ assignment }, wanted, { teamIDs }) =>
    wanted.flatMap((id) => (id === "MY_TEAMS" ? teamIDs : id)).includes(assignment.team.ID),
  hasAssignee: ({ assignment }, wanted) => isFlag(assignment.agent !== null, wanted),
  hasAttachments: (ticket, wanted) => isFlag(Boolean(hasAttachments(ticket)), wanted),
  follower: ({ followers }, wanted) => followers.some(({ ID }) => wanted.includes(ID)),
  language: ({ language }, wanted) => wanted.includes(language || "none"),
  priority: ({ priority }, wanted) => wanted.includes(String(priority)),
  // "none" finds tickets without a rating, "any" those with one, whatever it is.
  rate: ({ rating }, wanted) => wanted.includes(rating?.rate ?? "none") || (wanted.includes("any") && Boolean(rating)),
  detailedSource: ({ source }, wanted) => wanted.includes(source.detailedSource),
  status: ({ status }, wanted) => wanted.includes(status),
  tagIDs: ({ tagIDs }, wanted) => wanted.some((id) => tagIDs.includes(id)),
  hasTags: ({ tagIDs }, wanted) => isFlag(tagIDs.length > 0, wanted),
  // Treats a missing silo as "tickets", in line with the default in `createMatcher`.
  silo: ({ silo = "tickets" }, wanted) => wanted.includes(silo),
  hasParent: ({ parentTicket }, wanted) => isFlag(parentTicket !== undefined, wanted),
  query: (ticket, [query = ""]) => containsWords(ticket, query),
  "requester.email": ({ requester }, wanted) =>
    wanted.some((email) => email.toLowerCase() === requester.email.toLowerCase()),
  deliveryStatus: ({ deliveryStatus = "" }, wanted) => wanted.includes(deliveryStatus),
  customerID: ({ source }, wanted) => wanted.includes(source.customerID ?? ""),
  customFieldsExist: ({ customFields }, wanted) => wanted.some((key) => customFields[key] !== undefined),
  // Only says what the days of the others are.
  timezone: () => true,
};

type TimeName = Extract<keyof TicketFilters, `${string}From`>;

/** The times that each filter and its counterpart with `To` limit. */
const TIMES: Record<TimeName, (ticket: StoredTicket) => string | undefined> = {
  createdDateFrom: ({ createdAt }) => createdAt,
  updatedDateFrom: ({ updatedAt }) => updatedAt,
  lastMessageFrom: ({ lastMessageAt }) => lastMessageAt,
  // The date of the last public message that has a delivery status.
  deliveryUpdatedAtFrom: ({ events }) =>
    events.findLast((event) => isMessage(event) && event.deliveryStatus && !event.message.isPrivate)?.date,
};

type Matcher = (ticket: StoredTicket) => boolean;

/** Throws for a malformed time and an unknown filter. Without a `silo`, archive, spam and trash are left out. */
export function createMatcher(filters: TicketFilterValues, agent: FernholtAgent): Matcher {
  const [timeZone] = filters.get("timezone") ?? [];
  // The default comes first, so that a `silo` among the filters replaces it.
  const matchers = [...new Map([["silo", ["tickets"]], ...filters])].flatMap(([name, wanted]): Matcher[] => {
    // An empty list sets no limit. For `silo` it therefore also lifts the default, and every
    // folder matches.
    if (wanted.length === 0) return [];
    // The names may come from a URL. Without `hasOwn`, one like "toString" would find an inherited
    // function.
    const test = Object.hasOwn(TESTS, name) && TESTS[name as TestName];
    if (test) return [(ticket) => test(ticket, wanted, agent)];
    // `createdDateTo` is looked up as `createdDateFrom`; whether the name changed tells the two
    // apart below.
    const timeName = name.replace(/To$/, "From") as TimeName;
    if (!Object.hasOwn(TIMES, timeName)) throw invalid(`There is no filter \`${name}\``);
    // Read once, so "-7D" counts from the making of the matcher, and a malformed time throws
    // before any ticket is tested.
    const limit = readTime(wanted[0] ?? "", name === timeName ? "start" : "end", timeZone);
    const sign = name === timeName ? 1 : -1;
    // The sign turns the comparison round for an upper limit. With a limit of 1000 and a ticket at
    // 900, "From" gives -100 and fails, "To" gives 100 and passes. A ticket without the time
    // yields NaN, which is never >= 0, so it doesn't match.
    return [(ticket) => sign * (Date.parse(TIMES[timeName](ticket) ?? "") - limit) >= 0];
  });
  return (ticket) => matchers.every((matches) => matches(ticket));
}
