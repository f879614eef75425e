import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { isFields } from "../../../core/schemas";
import { ServiceError } from "../../../core/service-error";
import type { StoredTicket } from "../help-desk.types";

/** Filter values by dotted path, whether they came from a URL's query or from nested objects. */
export type TicketFilterValues = Map<string, string[]>;

export function flattenFilters(value: unknown, path = "", into: TicketFilterValues = new Map()): TicketFilterValues {
  if (value === null || value === undefined) return into;
  if (isFields(value)) {
    for (const [name, inner] of Object.entries(value)) flattenFilters(inner, path ? `${path}.${name}` : name, into);
  } else {
    into.set(path, (Array.isArray(value) ? value : [value]).map(String));
  }
  return into;
}

export function parseQuery(query: URLSearchParams): TicketFilterValues {
  const filters: TicketFilterValues = new Map();
  for (const [name, value] of query) {
    const path = name.replace(/\[\]$/, "");
    filters.set(path, [...(filters.get(path) ?? []), value]);
  }
  return filters;
}

const UNITS: Record<string, number> = {
  N: 60_000,
  H: 3_600_000,
  D: 86_400_000,
  W: 7 * 86_400_000,
  M: 30 * 86_400_000,
  Y: 365 * 86_400_000,
};

/** An absolute time, or a span that reaches back from now such as "-7D". */
function readTime(text: string): number {
  const [, amount, unit = ""] = text.match(/^-(\d+)([NHDWMY])$/) ?? [];
  const time = amount ? Date.now() - Number(amount) * (UNITS[unit] ?? 0) : Date.parse(text);
  if (Number.isNaN(time)) throw new ServiceError("validation", `"${text}" is no time`, { status: 422 });
  return time;
}

const hasAttachments = ({ events }: StoredTicket) =>
  events.some((event) => event.type === "message" && event.attachments?.length);

const getTexts = ({ subject, shortID, requester, events }: StoredTicket) => [
  subject,
  shortID,
  requester.email,
  requester.name ?? "",
  ...events.map((event) => (event.type === "message" ? (event.message.text ?? "") : "")),
];

const atLeast = (time: string | undefined, [from = ""]: string[]) => Date.parse(time ?? "") >= readTime(from);
const atMost = (time: string | undefined, [to = ""]: string[]) => Date.parse(time ?? "") <= readTime(to);
const isFlag = (value: boolean, [wanted]: string[]) => String(value) === wanted;

type Test = (ticket: StoredTicket, wanted: string[], agent: FernholtAgent) => boolean;

const TESTS: Record<string, Test> = {
  "assignment.agent.ID": ({ assignment }, wanted, { ID }) =>
    wanted.map((id) => (id === "ME" ? ID : id)).includes(assignment.agent?.ID ?? ""),
  "assignment.team.ID": ({ assignment }, wanted, { teamIDs }) =>
    wanted.flatMap((id) => (id === "MY_TEAMS" ? teamIDs : id)).includes(assignment.team.ID),
  hasAssignee: ({ assignment }, wanted) => isFlag(assignment.agent !== null, wanted),
  hasAttachments: (ticket, wanted) => isFlag(Boolean(hasAttachments(ticket)), wanted),
  createdDateFrom: ({ createdAt }, wanted) => atLeast(createdAt, wanted),
  createdDateTo: ({ createdAt }, wanted) => atMost(createdAt, wanted),
  updatedDateFrom: ({ updatedAt }, wanted) => atLeast(updatedAt, wanted),
  updatedDateTo: ({ updatedAt }, wanted) => atMost(updatedAt, wanted),
  lastMessageFrom: ({ lastMessageAt }, wanted) => atLeast(lastMessageAt, wanted),
  lastMessageTo: ({ lastMessageAt }, wanted) => atMost(lastMessageAt, wanted),
  follower: ({ followers }, wanted) => followers.some(({ ID }) => wanted.includes(ID)),
  language: ({ language }, wanted) => wanted.includes(language || "none"),
  priority: ({ priority }, wanted) => wanted.includes(String(priority)),
  rate: ({ rating }, wanted) => wanted.includes(rating?.rate ?? "none") || (wanted.includes("any") && Boolean(rating)),
  detailedSource: ({ source }, wanted) => wanted.includes(source.detailedSource),
  status: ({ status }, wanted) => wanted.includes(status),
  tagIDs: ({ tagIDs }, wanted) => wanted.some((id) => tagIDs.includes(id)),
  hasTags: ({ tagIDs }, wanted) => isFlag(tagIDs.length > 0, wanted),
  silo: ({ silo = "tickets" }, wanted) => wanted.includes(silo),
  hasParent: ({ parentTicket }, wanted) => isFlag(parentTicket !== undefined, wanted),
  query: (ticket, [query = ""]) =>
    getTexts(ticket).some((text) => text.toLowerCase().includes(query.trim().toLowerCase())),
  "requester.email": ({ requester }, wanted) => wanted.includes(requester.email),
  deliveryStatus: ({ deliveryStatus = "" }, wanted) => wanted.includes(deliveryStatus),
  deliveryUpdatedAtFrom: ({ lastMessageAt }, wanted) => atLeast(lastMessageAt, wanted),
  customerID: ({ source }, wanted) => wanted.includes(source.customerID ?? ""),
  customFieldsExist: ({ customFields }, wanted) => wanted.every((key) => customFields[key] !== undefined),
};

export const matchesFilters = (ticket: StoredTicket, filters: TicketFilterValues, agent: FernholtAgent): boolean =>
  [...filters].every(([name, wanted]) => !Object.hasOwn(TESTS, name) || TESTS[name]?.(ticket, wanted, agent));
