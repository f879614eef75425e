import type { Customer, CustomerChanges, CustomerPropertyChanges, CustomerVisit } from "../customer.types";

function mergeVisit(visit: CustomerVisit | undefined, change: CustomerVisit | undefined): CustomerVisit | undefined {
  if (!visit || !change) return change ?? visit;
  const isAnother = change.started_at !== undefined && change.started_at !== visit.started_at;
  return isAnother ? change : { ...visit, ...change };
}

/**
 * Lays a change over a customer. Statistics and visits come in parts, so they are merged member by member: an
 * order mustn't make a returning visitor new, nor a departure forget where the customer has been.
 */
export function mergeCustomer(customer: Customer | undefined, change: CustomerChanges): Customer {
  if (!customer) return change;
  const hasLeft = change.online === false && !change.visit;
  return {
    ...customer,
    ...change,
    statistics: { ...customer.statistics, ...change.statistics },
    visit: hasLeft ? undefined : mergeVisit(customer.visit, change.visit),
    last_visit: mergeVisit((hasLeft && customer.visit) || customer.last_visit, change.last_visit),
  };
}

/** Lays changed values of the business's own fields over those that the customer has. */
export function mergeCustomerProperties(customer: Customer, changes: CustomerPropertyChanges): Customer {
  const entries = Object.entries({ ...customer.customer_properties, ...changes });
  const customer_properties = Object.fromEntries(entries.flatMap(([id, entry]) => (entry ? [[id, entry]] : [])));
  return { ...customer, customer_properties };
}
