import { pickBy } from "es-toolkit";
import { toZoned } from "@/foundation/format/date.convert";
import { TicketPriority, TicketRateFilter, TicketSource, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { MY_TEAMS, type TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { findNamedPeriod } from "./named-periods";
import { parseSpan } from "./relative-span";
import { type DateFilterId, getDateCondition, isEmptyFilterValue, TicketFilterId } from "./ticket-filter-keys";

const isIdList = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((id) => typeof id === "string");

function parseAssignment(text: string | undefined): TicketFilters["assignment"] {
  if (!text) return undefined;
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

function resolveRate(rates: TicketRateFilter[]): TicketRateFilter[] {
  const exclusive = [TicketRateFilter.Rated, TicketRateFilter.NotRated].find((rate) => rates.includes(rate));
  return exclusive ? [exclusive] : rates;
}

function isDate(text: string): boolean {
  if (parseSpan(text) || findNamedPeriod(text)) return true;
  try {
    toZoned(text);
    return true;
  } catch {
    return false;
  }
}

/** The filters that the URL gives. Whatever is malformed is left out. */
export function parseTicketFilters(params: URLSearchParams): TicketFilters {
  const text = (key: string) => params.get(key) || undefined;
  const list = (key: string) => text(key)?.split(",").filter(Boolean) ?? [];
  const oneOf = <Value>(key: string, values: readonly Value[]) => values.find((value) => String(value) === text(key));
  const members = <Value>(key: string, values: Record<string, Value>) =>
    list(key).flatMap((part) => Object.values(values).filter((value) => String(value) === part));
  const flag = (key: string) => oneOf(key, [true, false]);
  const date = (key: string) => [text(key) ?? ""].find(isDate);
  // A named period brings its own end.
  const endDate = (from: string, to: string) =>
    [from, to].some((key) => findNamedPeriod(text(key))) ? undefined : date(to);
  const page = Number(text("page"));
  const hasTags = oneOf("hasTags", [false] as const);

  const filters: TicketFilters = {
    page: Number.isInteger(page) && page > 0 ? page : undefined,
    order: oneOf("order", ["asc", "desc"] as const),
    sortBy: oneOf("sortBy", ["lastMessageAt"] as const),
    status: members("status", TicketStatus),
    detailedSource: members("detailedSource", TicketSource),
    rate: resolveRate(members("rate", TicketRateFilter)),
    priority: members("priority", TicketPriority),
    hasAssignee: flag("hasAssignee"),
    hasAttachments: flag("hasAttachments"),
    hasParent: flag("hasParent"),
    hasTags,
    tagIDs: hasTags === false ? undefined : list("tagIDs"),
    query: text("query"),
    "requester.email": text("requester.email"),
    customerID: text("customerID"),
    createdDateFrom: date("createdDateFrom"),
    createdDateTo: endDate("createdDateFrom", "createdDateTo"),
    updatedDateFrom: date("updatedDateFrom"),
    updatedDateTo: endDate("updatedDateFrom", "updatedDateTo"),
    lastMessageFrom: date("lastMessageFrom"),
    lastMessageTo: endDate("lastMessageFrom", "lastMessageTo"),
    follower: list("follower"),
    language: list("language"),
    customFieldsExist: list("customFieldsExist"),
    assignment: parseAssignment(text("assignment")),
  };
  return pickBy(filters, (value) => !isEmptyFilterValue(value));
}

/** The conditions that the filters set. */
export function getSetConditions(filters: TicketFilters): TicketFilterId[] {
  const date = (id: DateFilterId) => [id, getDateCondition(filters, id)] as const;
  const values = [
    [TicketFilterId.Assignment, filters.hasAssignee],
    [TicketFilterId.Attachments, filters.hasAttachments],
    date(TicketFilterId.CreationDate),
    [TicketFilterId.Followers, filters.follower],
    [TicketFilterId.Language, filters.language],
    date(TicketFilterId.LastActivity),
    date(TicketFilterId.LastMessage),
    [TicketFilterId.Priority, filters.priority],
    [TicketFilterId.Rating, filters.rate],
    [TicketFilterId.RequesterEmail, filters["requester.email"]],
    [TicketFilterId.CustomerId, filters.customerID],
    [TicketFilterId.Source, filters.detailedSource],
    [TicketFilterId.Status, filters.status],
    [TicketFilterId.Tag, filters.hasTags ?? filters.tagIDs],
    [TicketFilterId.Teammate, filters.assignment?.agent],
    [TicketFilterId.Team, filters.assignment?.team],
  ] as const;
  return values.filter(([, value]) => !isEmptyFilterValue(value)).map(([id]) => id);
}

export const getSelectedTicketFilters = (params: URLSearchParams): TicketFilterId[] =>
  getSetConditions(parseTicketFilters(params));
