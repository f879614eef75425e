/*
 * Decides which customers a set of traffic filters lets through. For each id the cached customer
 * record is looked up, one value per filter is read from it through a table of readers, and the
 * filter's category picks the comparison, mostly one from match-values. The results are then
 * joined by And or Or. Nothing is stored here, so the outcome follows the customer cache and the
 * other customer state at the moment of the call.
 */
import { readUserAgent } from "@/foundation/user-agent/read-user-agent";
import { extractHostname } from "@/foundation/validation/links";
import type { Customer } from "@/services/agent-chat/customer.types";
import { resolveCustomerFieldValue } from "@/services/agent-chat/customers/customer-field-values";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import { getVisit, isReturning } from "@/services/agent-chat/customers/customer-state";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { isCustomerVip } from "@/services/customer-data/merged-customers.get";
import { getChattingTeammate, getTrafficActivity, readCustomerChat } from "../live/get-traffic-activity";
import { matchCustomerField, matchList, matchNumber, matchString } from "./match-values";
import { FiltersOperator, getExcludedIp, type TrafficFilter, TrafficFilterType as Type } from "./traffic-filter";

type FilterValue = string | number | boolean | string[];

/**
 * Partial because two types have no reader: SuggestedEmail and CustomerField are matched straight
 * from the customer in matchTrafficFilter. A reader may return null or undefined, which
 * getTrafficFilterValue turns into an empty string.
 */
const VALUE_READERS: Partial<Record<Type, (customer: Customer) => FilterValue | null | undefined>> = {
  [Type.CustomerId]: ({ id }) => id,
  [Type.Name]: extractCustomerName,
  [Type.Email]: ({ email }) => email,
  [Type.Activity]: (customer) => getTrafficActivity(customer),
  [Type.Teammate]: (customer) => getChattingTeammate(readCustomerChat(customer))?.id,
  [Type.Country]: (customer) => getVisit(customer)?.geolocation?.country_code,
  [Type.State]: (customer) => getVisit(customer)?.geolocation?.region,
  [Type.City]: (customer) => getVisit(customer)?.geolocation?.city,
  [Type.CameFrom]: (customer) => extractHostname(getVisit(customer)?.referrer ?? ""),
  // A customer without statistics counts as having zero visits, so "at most 0" lists them and "at
  // least 1" doesn't.
  [Type.TotalVisits]: ({ statistics }) => statistics?.visits_count ?? 0,
  [Type.TotalOrders]: ({ statistics }) => statistics?.orders_count ?? 0,
  [Type.CartItems]: (customer) => getCartContentFromCustomer(customer).itemsCount,
  [Type.ReturningCustomer]: isReturning,
  [Type.Vip]: ({ id, relationship_level }) => isCustomerVip(id, relationship_level),
  [Type.Device](customer) {
    const { device } = readUserAgent(getVisit(customer)?.user_agent);
    // Any other device kind becomes an empty string, which equals neither of the two choices a
    // device filter offers.
    return device === "desktop" || device === "mobile" ? device : "";
  },
  // Takes the last entry of last_pages, whereas Website below takes the first. With pages on
  // shop.example and then pay.example, the title comes from pay.example and the website is
  // shop.example.
  [Type.LastPageTitle]: (customer) => getVisit(customer)?.last_pages?.at(-1)?.title,
  [Type.Ip]: (customer) => getVisit(customer)?.ip,
  // Ids become strings because list filters hold their items as strings, and includes compares
  // strictly: 2 would never equal "2".
  [Type.Teams]: ({ group_ids = [] }) => group_ids.map(String),
  [Type.Website]: (customer) => extractHostname(getVisit(customer)?.last_pages?.[0]?.url ?? ""),
};

export const getTrafficFilterValue = (customer: Customer, filterType: Type): FilterValue =>
  VALUE_READERS[filterType]?.(customer) ?? "";

/**
 * The category must fit the filter type, since the type chooses the value that is read and the
 * category chooses how it is compared.
 */
export function matchTrafficFilter(filter: TrafficFilter, customer: Customer): boolean {
  const value = getTrafficFilterValue(customer, filter.filterType);
  switch (filter.category) {
    case "picker":
      // Only teams give an array. A single value is wrapped, so a customer without a country is
      // compared as [""] and passes an "is not" filter.
      return matchList(filter, Array.isArray(value) ? value : [String(value)]);
    case "string":
      return matchString(filter, String(value));
    case "number":
      return matchNumber(filter, Number(value));
    case "ip":
      // This filter only excludes, so a customer whose address is unknown passes.
      return !value || value !== getExcludedIp(filter);
    case "boolean":
      // The comparison is strict and a missing value has already become "", so a filter whose
      // operator is still undefined matches nobody.
      return value === filter.operator;
    case "device":
      return value === filter.value;
    case "suggestedEmail":
      return Boolean(customer.suggested_email) && !customer.email;
    case "customerField":
      return matchCustomerField(
        filter.value,
        resolveCustomerFieldValue(filter.propertyId, customer.customer_properties),
      );
  }
}

/** Without filters everybody passes; with any, a customer whose record isn't cached doesn't. */
export function passesFilters(customerId: string, filters: TrafficFilter[], operator: FiltersOperator): boolean {
  if (filters.length === 0) return true;
  const customer = readCustomer(customerId);
  if (!customer) return false;
  // Under Or each filter sees the record as it is, without the e-mail substitution made below for
  // And.
  if (operator === FiltersOperator.Or) return filters.some((filter) => matchTrafficFilter(filter, customer));
  // Customers with a suggested address have no confirmed one, so an e-mail filter can only mean the suggestion.
  const meansSuggestion = filters.some(({ filterType }) => filterType === Type.SuggestedEmail);
  // Only the e-mail filter gets a copy carrying the suggested address. The SuggestedEmail filter
  // needs the original record, as it requires that email is missing and would fail on the copy.
  // The cached record itself isn't changed.
  return filters.every((filter) =>
    meansSuggestion && filter.filterType === Type.Email
      ? matchTrafficFilter(filter, { ...customer, email: customer.suggested_email ?? undefined })
      : matchTrafficFilter(filter, customer),
  );
}

/**
 * Keeps the order of customerIds. Leaving out candidates means no narrowing, while an empty set
 * lets nobody through.
 */
export const filterTrafficCustomers = (
  customerIds: string[],
  filters: TrafficFilter[],
  operator: FiltersOperator,
  candidates?: ReadonlySet<string>,
): string[] => customerIds.filter((id) => (!candidates || candidates.has(id)) && passesFilters(id, filters, operator));
