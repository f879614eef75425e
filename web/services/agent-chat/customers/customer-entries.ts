/*
 * Narrows query cache events to those about a single customer's record.
 */
import type { Query, QueryCacheNotifyEvent } from "@tanstack/react-query";
import type { Customer } from "../customer.types";
import { customersKeys } from "./customers.keys";

const [service, resource] = customersKeys.customers;

/** The cache event's query, if it holds a customer record. */
export function getCustomerEntry({ query }: QueryCacheNotifyEvent): Query<Customer> | undefined {
  const { queryKey, state } = query;
  const isCustomer = queryKey.length === 3 && queryKey[0] === service && queryKey[1] === resource;
  // The websites list has a key of the same shape, but its data is an array without an id, so this
  // comparison rejects it.
  return isCustomer && state.data?.id === queryKey[2] ? query : undefined;
}
