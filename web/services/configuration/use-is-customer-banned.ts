import { useEffect } from "react";
import type { Customer } from "../agent-chat/customer.types";
import { customerBansQuery } from "./customer-bans.get";
import type { CustomerBan } from "./customer-bans.instance";

type BannableCustomer = Pick<Customer, "id" | "visit" | "last_visit">;

/** The ban that keeps a customer out, whether it names them or their IP address. */
export function findCustomerBan(bans: CustomerBan[] | undefined, { id, visit, last_visit }: BannableCustomer) {
  const ip = (visit ?? last_visit)?.ip;
  const isNamed = (ban: CustomerBan) => ban.customer_id === id || (Boolean(ip) && ban.ip === ip);
  return bans?.find((ban) => isNamed(ban) && Date.parse(ban.expires_at) > Date.now());
}

export function useIsCustomerBanned(customer: BannableCustomer | undefined) {
  const { data: bans } = customerBansQuery.useQuery(undefined, { enabled: customer !== undefined });
  const ban = customer && findCustomerBan(bans, customer);
  const bannedId = ban && customer?.id;
  // A colleague may have lifted the ban. A chat's footer stays mounted for the next chat, so mounting isn't enough.
  useEffect(() => {
    if (bannedId) void customerBansQuery.prefetch();
  }, [bannedId]);
  return { isBanned: ban !== undefined, ban };
}
