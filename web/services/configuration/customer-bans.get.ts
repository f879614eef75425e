/*
 * Caches the customer bans as a single list. It takes no id, so everything that reads it shares
 * one entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type CustomerBan, customerBansClient } from "./customer-bans.instance";
import { customerBansKeys } from "./customer-bans.keys";

/** All bans that are in force. */
export const customerBansQuery = createEntityQuery<CustomerBan[], void>({
  getKey: () => customerBansKeys.list,
  fetch: () => unwrap(customerBansClient().get()),
  freshness: "minute",
});
