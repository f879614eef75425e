/*
 * Defines what a traffic filter is and the basic operations on it. A filter pairs a type, meaning
 * what is looked at, with a category, meaning the shape of its value and how it is compared;
 * FILTER_CATEGORIES leads from the first to the second. createEmptyFilter uses that table to build
 * a filter with nothing chosen yet, and createTile wraps a filter for the filters bar.
 * isTrafficFilterEmpty then tells whether a filter has been filled in enough to count.
 */
import { ListFilterOperator, type ListFilterValue } from "@/design-system/multi-select-filter/list-filter-value";
import { NumberFilterOperator, type NumberFilterValue } from "@/design-system/number-filter/number-filter-value";
import { StringFilterOperator, type StringFilterValue } from "@/design-system/string-filter/StringFilter";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { EMPTY_VALUES, type FilterValue, getFieldFilterKind, isValueEmpty } from "../../filters/filter-value";
import type { RealTimeSegment } from "../../segments/customer-segment";

/** Each value is also the filter's label. */
export const TrafficFilterType = {
  Activity: "Activity",
  Teammate: "Teammate",
  Teams: "Team",
  Name: "Name",
  Email: "Email",
  SuggestedEmail: "Suggested email",
  Vip: "VIP",
  ReturningCustomer: "Returning customer",
  TotalVisits: "Total visits",
  TotalOrders: "Total orders",
  CartItems: "Items in cart",
  Website: "Website",
  LastPageTitle: "Last page title",
  CameFrom: "Came from",
  Country: "Country",
  State: "State",
  City: "City",
  Device: "Device",
  Ip: "IP address",
  CustomerId: "Customer ID",
  CustomerField: "Customer field",
} as const;
/**
 * Shares its name with the constant, so one import serves both as the value and as the type. The
 * operators below do the same.
 */
export type TrafficFilterType = (typeof TrafficFilterType)[keyof typeof TrafficFilterType];

export const FiltersOperator = { And: "and", Or: "or" } as const;
export type FiltersOperator = (typeof FiltersOperator)[keyof typeof FiltersOperator];

export const IpOperator = { ExcludeCurrent: "exclude my IP", Exclude: "exclude" } as const;
export type IpOperator = (typeof IpOperator)[keyof typeof IpOperator];

/**
 * The operators that the URL parser accepts for numbers. NumberFilterOperator.Exists is not among
 * them, so its token is not read back.
 */
export const NUMBER_OPERATORS = [
  NumberFilterOperator.IsExactly,
  NumberFilterOperator.IsBetween,
  NumberFilterOperator.IsGreaterThanOrEqualTo,
  NumberFilterOperator.IsLessThanOrEqualTo,
];

/**
 * Holds both addresses at once; the operator decides which one counts, see getExcludedIp.
 */
export interface IpFilterValue {
  operator: IpOperator;
  ipToExclude: string;
  agentIp: string;
}

/**
 * The category discriminates the union, so a switch on it narrows to the right fields. The
 * compiler doesn't tie filterType to category, so code that builds a filter has to take a pair
 * that agrees with FILTER_CATEGORIES.
 */
export type TrafficFilter = { filterType: TrafficFilterType } & (
  | ({ category: "picker" } & ListFilterValue)
  | ({ category: "string" } & StringFilterValue)
  | ({ category: "number" } & NumberFilterValue)
  | ({ category: "ip" } & IpFilterValue)
  | { category: "boolean"; operator?: boolean }
  | { category: "device"; value?: "desktop" | "mobile" }
  | { category: "suggestedEmail" }
  | { category: "customerField"; propertyId: string; value: FilterValue }
);

export type FilterCategory = TrafficFilter["category"];
export type FilterOf<Category extends FilterCategory> = Extract<TrafficFilter, { category: Category }>;

/** One chip of the filters bar. */
export interface TrafficFilterTile {
  id: string;
  value: TrafficFilter;
  isOpen: boolean;
}

const Type = TrafficFilterType;

/**
 * A type's category also selects its serializer and its empty shape, so changing an entry changes
 * how existing URLs for that type are read.
 */
export const FILTER_CATEGORIES: Record<TrafficFilterType, FilterCategory> = {
  [Type.Activity]: "picker",
  [Type.Teammate]: "picker",
  [Type.Teams]: "picker",
  [Type.Name]: "string",
  [Type.Email]: "string",
  [Type.SuggestedEmail]: "suggestedEmail",
  [Type.Vip]: "boolean",
  [Type.ReturningCustomer]: "boolean",
  [Type.TotalVisits]: "number",
  [Type.TotalOrders]: "number",
  [Type.CartItems]: "number",
  [Type.Website]: "picker",
  [Type.LastPageTitle]: "string",
  [Type.CameFrom]: "string",
  [Type.Country]: "picker",
  [Type.State]: "string",
  [Type.City]: "string",
  [Type.Device]: "device",
  [Type.Ip]: "ip",
  [Type.CustomerId]: "string",
  [Type.CustomerField]: "customerField",
};

/**
 * Spreading copies only the top level, so all empty list filters made from this share one items
 * array. Replace it with a new array instead of pushing to it.
 */
const EMPTY_LIST = { operator: ListFilterOperator.Is, items: [] };
const EMPTY_STRING = { operator: StringFilterOperator.Contains, stringValue: "" };
/**
 * The number is left out instead of being 0, since 0 is an amount that one can filter by.
 */
const EMPTY_NUMBER = { operator: NumberFilterOperator.IsExactly };

/** A customer-field filter needs its field's `definition`. */
export function createEmptyFilter(
  filterType: TrafficFilterType,
  definition?: CustomerPropertyDefinition,
): TrafficFilter {
  const category = FILTER_CATEGORIES[filterType];
  switch (category) {
    case "picker":
      return { filterType, category, ...EMPTY_LIST };
    case "string":
      return { filterType, category, ...EMPTY_STRING };
    case "number":
      return { filterType, category, ...EMPTY_NUMBER };
    case "ip":
      return { filterType, category, operator: IpOperator.Exclude, ipToExclude: "", agentIp: "" };
    case "customerField":
      return {
        filterType,
        category,
        propertyId: definition?.id ?? "",
        value: EMPTY_VALUES[getFieldFilterKind(definition)],
      };
    // Covers boolean, device and suggestedEmail. The first two have an optional value that stays
    // undefined until a choice is made, and the third needs none.
    default:
      return { filterType, category };
  }
}

/**
 * The id is new on each call, so two tiles with equal filters stay distinct, and parsing the same
 * URL again gives other ids.
 */
export const createTile = (value: TrafficFilter, isOpen = false): TrafficFilterTile => ({
  id: crypto.randomUUID(),
  value,
  isOpen,
});

/**
 * Only the address that the operator points to is returned. With "exclude my IP" ipToExclude is
 * ignored, and an empty agentIp makes the filter empty.
 */
export const getExcludedIp = ({ operator, agentIp, ipToExclude }: IpFilterValue): string =>
  operator === IpOperator.ExcludeCurrent ? agentIp : ipToExclude;

/** An empty filter is neither applied nor written to the URL. */
export function isTrafficFilterEmpty(filter: TrafficFilter): boolean {
  switch (filter.category) {
    case "picker":
      // isValueEmpty tells values apart by kind, which these filters don't carry, so it is added
      // to a copy.
      return isValueEmpty({ ...filter, kind: "list" });
    case "string":
      return isValueEmpty({ ...filter, kind: "string" });
    case "number":
      return isValueEmpty({ ...filter, kind: "number" });
    case "ip":
      return !getExcludedIp(filter);
    case "boolean":
      // Compared with undefined because false is a real choice, the one that asks for "no".
      return filter.operator === undefined;
    case "device":
      return !filter.value;
    case "suggestedEmail":
      // The filter has no value to fill in; its presence is the whole condition.
      return false;
    case "customerField":
      return isValueEmpty(filter.value);
  }
}

/** The predefined filters of a real-time segment. */
export function getSegmentFilters({ filters }: RealTimeSegment): TrafficFilter[] {
  // An empty list lets everybody through in passesFilters, so a segment without filters doesn't
  // narrow anything.
  if (!filters) return [];
  const { operator, values } = filters.activity;
  return [{ filterType: Type.Activity, category: "picker", operator, items: values }];
}
