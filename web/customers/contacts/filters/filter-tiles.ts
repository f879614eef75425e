import { isPlainObject } from "es-toolkit";
import { getClausePropertyId } from "@/services/customer-data/customer-filters";
import {
  CLAUSE_OPERATORS,
  type CustomerFilterClause,
  type CustomerFilterGroup,
} from "@/services/customer-data/merged-customers.types";
import { isNativeFilterKey, NATIVE_FILTERS, type NativeFilterKey } from "./filter-catalog";
import { isCompleteClause, isValidClause } from "./filter-clause";

/** One chip of the filters bar. */
export interface FilterTile {
  id: string;
  filterKey: NativeFilterKey | "customer_property";
  filter: CustomerFilterClause;
}

/** The form of the filters in the URL. */
interface CustomerListFilters {
  filters: CustomerFilterGroup[];
}

export const SUGGESTED_CLAUSE: CustomerFilterClause = { field: "suggested_email", operator: "exists" };

/** A suggestion is of no interest once the customer has an e-mail address. */
export const SUGGESTED_GROUP: CustomerFilterGroup = {
  clauses: [SUGGESTED_CLAUSE, { field: "email", operator: "exists", negate: true }],
};

export const isSuggestedTile = ({ filterKey }: FilterTile): boolean => filterKey === "suggested_email";

export const createFilterTile = (filter: CustomerFilterClause): FilterTile => ({
  id: crypto.randomUUID(),
  filterKey: isNativeFilterKey(filter.field) ? filter.field : "customer_property",
  filter,
});

export const toFilterGroups = (tiles: FilterTile[]): CustomerFilterGroup[] =>
  tiles.map((tile) => (isSuggestedTile(tile) ? SUGGESTED_GROUP : { clauses: [tile.filter] }));

/** The value of the URL's `filters` parameter; empty without tiles. */
export const serializeFilterTiles = (tiles: FilterTile[]): string =>
  tiles.length > 0 ? JSON.stringify({ filters: toFilterGroups(tiles) } satisfies CustomerListFilters) : "";

const isValue = (value: unknown) => typeof value === "string" || typeof value === "number";
const isOptionalValue = (value: unknown) => value === undefined || isValue(value);

function isClause(clause: unknown): clause is CustomerFilterClause {
  if (!isPlainObject(clause)) return false;
  const { field, operator = "is", values = [], range = {}, negate = false } = clause;
  return (
    typeof field === "string" &&
    CLAUSE_OPERATORS.includes(operator) &&
    Array.isArray(values) &&
    values.every(isValue) &&
    isPlainObject(range) &&
    [range.from, range.to].every(isOptionalValue) &&
    typeof negate === "boolean"
  );
}

/** A custom field's clause is checked against its kind later, once the fields have loaded. */
function canBeTile(clause: CustomerFilterClause): boolean {
  if (isNativeFilterKey(clause.field)) return isValidClause(NATIVE_FILTERS[clause.field].kind, clause);
  return getClausePropertyId(clause) !== undefined && isCompleteClause(clause);
}

function readGroup(group: unknown): CustomerFilterClause[] {
  if (!isPlainObject(group) || !Array.isArray(group.clauses)) return [];
  const clauses = group.clauses.filter(isClause).filter(canBeTile);
  if (!clauses.some(({ field }) => field === "suggested_email")) return clauses;
  return clauses.filter(({ field, operator, negate }) => !(field === "email" && operator === "exists" && negate));
}

/** Whatever is malformed is left out. */
export function parseFilterTilesFromUrl(param: string): FilterTile[] {
  try {
    // `URLSearchParams` has usually decoded it, and decoding again would break a value that holds a percent sign.
    const { filters } = JSON.parse(param.startsWith("{") ? param : decodeURIComponent(param));
    return Array.isArray(filters) ? filters.flatMap(readGroup).map(createFilterTile) : [];
  } catch {
    return [];
  }
}
