import type { Customer } from "./customer.types";
import { customerNameOrFallback } from "./customer-name";

/** The customer's name; a visitor without one is known by the address they came from. */
export function extractCustomerName({
  name,
  visit,
  last_visit,
}: Pick<Customer, "name" | "visit" | "last_visit">): string {
  return customerNameOrFallback(name || (visit ?? last_visit)?.ip);
}
