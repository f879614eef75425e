import type { Customer } from "../agent-chat/customer.types";
import { customerBansQuery } from "./customer-bans.get";

/** The ban that keeps a customer out, whether it names them or their IP address. */
export function useIsCustomerBanned(customer: Pick<Customer, "id" | "visit" | "last_visit"> | undefined) {
  const { data: bans } = customerBansQuery.useQuery(undefined, { enabled: customer !== undefined });
  const ip = (customer?.visit ?? customer?.last_visit)?.ip;
  const ban =
    customer &&
    bans?.find((ban) => (ban.customer_id === customer.id || ban.ip === ip) && Date.parse(ban.expires_at) > Date.now());
  return { isBanned: ban !== undefined, ban };
}
