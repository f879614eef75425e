import { notifyManager, skipToken, useQuery } from "@tanstack/react-query";
import { difference } from "es-toolkit";
import { singleton } from "@/foundation/config/singleton";
import { setQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { Customer, CustomerChanges } from "../customer.types";
import { installCustomerExpiryScheduler } from "./customer-expiry-scheduler";
import { setCustomerCacheLifetime } from "./customer-lifetime";
import { customersKeys, PUSH_FED } from "./customers.keys";
import { mergeCustomer } from "./merge-customer";

/** The page on which a customer was first seen. */
export interface CustomerWebsite {
  id: string;
  visitedPage: string;
}

const expiryScheduler = singleton(() => installCustomerExpiryScheduler(queryClient()));

export function readCustomer(id: string): Customer | undefined {
  return readEntityData<Customer>(queryClient(), customersKeys.getCustomer(id));
}

export const readCustomerIds = (): string[] => readEntityData<string[]>(queryClient(), customersKeys.customers) ?? [];

/** A customer, kept current by pushes; undefined until the first push about them. */
export function useRealTimeCustomer(id: string): Customer | undefined {
  const queryKey = customersKeys.getCustomer(id);
  // The longest `gcTime` of all observers wins, so this observer must not set one.
  return useQuery<Customer>({ ...PUSH_FED, gcTime: 0, queryKey, queryFn: skipToken }).data;
}

/** The ids of the listed customers. There is no list until pushes have written one. @public */
export const useListCustomers = () =>
  useQuery<string[]>({
    ...PUSH_FED,
    queryKey: customersKeys.customers,
    queryFn() {
      throw new Error(
        "useListCustomers is subscription-only. Data is populated via RTM handlers: setCustomerData(), setManyCustomerData().",
      );
    },
  });

/** Only who is on the website is added to the list. Whoever leaves stays on it until the record is evicted. */
const isListed = (customer: Customer): boolean => customer.online === true;

function writeCustomer(customer: Customer): void {
  const previous = readCustomer(customer.id);
  setQuery(customersKeys.getCustomer(customer.id), customer);
  if (!previous) setCustomerCacheLifetime(customer.id, customer.online === false ? "5_minutes" : "infinity");
  else if (customer.online && !previous.online) setCustomerCacheLifetime(customer.id, "infinity");
}

function addToLists(customers: Customer[], prependToList: boolean): void {
  const ids = readCustomerIds();
  const newIds = difference(
    customers.filter(isListed).map((customer) => customer.id),
    ids,
  );
  // An empty first list is written too: it tells screens that nobody is on the website.
  if (newIds.length > 0 || (customers.length === 0 && ids.length === 0)) {
    setQuery(customersKeys.customers, prependToList ? [...newIds.reverse(), ...ids] : [...ids, ...newIds]);
  }

  const websites = readEntityData<CustomerWebsite[]>(queryClient(), customersKeys.customersWebsites) ?? [];
  const knownIds = new Set(websites.map((website) => website.id));
  const newWebsites = customers.flatMap(({ id, visit, last_visit }) => {
    const visitedPage = (visit ?? last_visit)?.last_pages?.[0]?.url;
    return visitedPage && !knownIds.has(id) ? { id, visitedPage } : [];
  });
  if (newWebsites.length > 0) setQuery(customersKeys.customersWebsites, [...websites, ...newWebsites]);
}

/** Merges data for several customers into their cached records. Nothing fetches these, so no response can undo it. */
export function setManyCustomerData(changes: CustomerChanges[], { prependToList = false } = {}): void {
  expiryScheduler();
  const customers = new Map<string, Customer>();
  for (const change of changes) {
    customers.set(change.id, mergeCustomer(customers.get(change.id) ?? readCustomer(change.id), change));
  }
  notifyManager.batch(() => {
    addToLists([...customers.values()], prependToList);
    for (const customer of customers.values()) writeCustomer(customer);
  });
}

interface SetCustomerOptions {
  shouldCreate?: boolean;
  /** The record is complete, so it may create the cache entry. */
  isCompleteProfile?: boolean;
}

/** Merges changes into a cached customer. Creates no new entry unless the caller asks for it. */
export function setCustomerData(
  change: CustomerChanges,
  { shouldCreate = false, isCompleteProfile = false }: SetCustomerOptions = {},
): void {
  if (shouldCreate || isCompleteProfile || readCustomer(change.id)) setManyCustomerData([change]);
}
