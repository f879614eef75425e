import { readCustomer } from "../agent-chat/customers/customers";
import { customerBansQuery } from "../configuration/customer-bans.get";
import { findCustomerBan } from "../configuration/use-is-customer-banned";

/** No push reports the end of a ban, but only somebody who isn't banned can write. */
export function recheckBan(customerId: string): void {
  const customer = readCustomer(customerId) ?? { id: customerId };
  if (findCustomerBan(customerBansQuery.read(), customer)) void customerBansQuery.invalidate();
}
