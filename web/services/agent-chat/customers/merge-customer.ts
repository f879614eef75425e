import type { Customer, CustomerChanges, CustomerPropertyChanges, CustomerVisit } from "../customer.types";

function mergeVisit(visit: CustomerVisit | undefined, change: CustomerVisit | undefined): CustomerVisit | undefined {
  if (!visit || !change) return change ?? visit;
  const isAnother = change.started_at !== undefined && change.started_at !== visit.started_at;
  return isAnother ? change : { ...visit, ...change };
}

/**
 * Merges a change into a customer. Statistics and visits arrive in parts, so they are merged per field: an order must
 * not reset the visit count, nor a departure the visited pages.
 */
export function mergeCustomer(customer: Customer | undefined, change: CustomerChanges): Customer {
  if (!customer) return change;
  const endedVisit = change.online === false && !change.visit ? customer.visit : undefined;
  const visit = endedVisit ? undefined : mergeVisit(customer.visit, change.visit);
  const lastVisit = mergeVisit(endedVisit ?? customer.last_visit, change.last_visit);
  return {
    ...customer,
    ...change,
    statistics: { ...customer.statistics, ...change.statistics },
    // An unknown visit must not hide the one of the stored record.
    ...((visit || endedVisit) && { visit }),
    ...(lastVisit && { last_visit: lastVisit }),
  };
}

/** Merges changed custom field values into the customer's existing ones. */
export function mergeCustomerProperties(customer: Customer, changes: CustomerPropertyChanges): Customer {
  const entries = Object.entries({ ...customer.customer_properties, ...changes });
  const customer_properties = Object.fromEntries(entries.flatMap(([id, entry]) => (entry ? [[id, entry]] : [])));
  return { ...customer, customer_properties };
}
