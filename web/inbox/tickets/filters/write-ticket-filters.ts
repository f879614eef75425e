import { mapValues, omit } from "es-toolkit";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  type DateCondition,
  type DateFilterId,
  dateFilterKeys,
  isDateFilter,
  isEmptyFilterValue,
  type TicketFilterKey,
} from "./ticket-filter-keys";

/** Null deletes the parameter. */
type ParamChanges = Record<string, string | null>;

type FilterValues = TicketFilters & Partial<Record<DateFilterId, DateCondition>>;
type AssignmentPart = "team" | "agent";

export type SetFilter = <Key extends keyof FilterValues>(
  key: Key,
  value: FilterValues[Key],
  part?: AssignmentPart,
  options?: { replace?: boolean; skipAnalytics?: boolean },
) => void;

function toParam(value: unknown): string | null {
  if (isEmptyFilterValue(value)) return null;
  if (Array.isArray(value)) return value.join(",");
  return typeof value === "string" ? value : JSON.stringify(value);
}

/** The URL form of filters. The silo is left out: it comes from the view alone. */
export const toSearchParamChanges = (filters: TicketFilters): ParamChanges =>
  mapValues(omit(filters, ["silo"]), toParam);

export function applyParamChanges(params: URLSearchParams, changes: ParamChanges): URLSearchParams {
  const next = new URLSearchParams(params);
  for (const [name, value] of Object.entries(changes)) {
    if (value === null) next.delete(name);
    else next.set(name, value);
  }
  return next;
}

/** Returns a copy of the parameters with the filters written into it. */
export const writeFiltersToSearchParams = (filters: TicketFilters, params = new URLSearchParams()): URLSearchParams =>
  applyParamChanges(params, toSearchParamChanges(filters));

/** What setting one condition changes in the URL. `assignment` is the one in effect, with the view's defaults. */
export function getFilterChanges(
  key: TicketFilterKey | DateFilterId,
  value: unknown,
  part?: AssignmentPart,
  assignment: TicketFilters["assignment"] = {},
): ParamChanges {
  const changes: ParamChanges = { page: null };
  if (isDateFilter(key)) {
    const { from, to } = (value ?? {}) as DateCondition;
    return { ...changes, [dateFilterKeys[key].from]: toParam(from), [dateFilterKeys[key].to]: toParam(to) };
  }
  if (key === "assignment" && part) {
    const next = isEmptyFilterValue(value) ? omit(assignment, [part]) : { ...assignment, ...(value as object) };
    return { ...changes, assignment: toParam(next) };
  }
  if (key === "tagIDs") changes.hasTags = null;
  if (key === "hasTags") changes.tagIDs = null;
  return { ...changes, [key]: toParam(value) };
}
