import type { Customer } from "@/services/agent-chat/customer.types";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import type { Workspace } from "../../core/workspace";

/** Whether a ban is on the customer or the IP address. Neither is sure to be known. */
export const matchesBan = (ban: CustomerBan, { customer_id, ip }: Partial<Pick<CustomerBan, "customer_id" | "ip">>) =>
  Boolean((customer_id && ban.customer_id === customer_id) || (ip && ban.ip === ip));

export const getIpAddress = (customer: Customer | undefined): string | undefined =>
  (customer?.visit ?? customer?.last_visit)?.ip;

export function isBanned({ bans, customers }: Workspace, customerId: string): boolean {
  const target = { customer_id: customerId, ip: getIpAddress(customers.get(customerId)) };
  return bans.some((ban) => matchesBan(ban, target) && Date.parse(ban.expires_at) > Date.now());
}
