import { singleton } from "@/foundation/config/singleton";
import { joinUrl } from "@/foundation/http/join-url";
import { CONFIGURATION_PREFIX_3_6 } from "./configuration-api.constants";
import { createConfigurationClient } from "./create-configuration-client";

export interface CustomerBan {
  ip: string;
  /** Absent when an IP address was banned by hand. */
  customer_id?: string;
  created_at: string;
  expires_at: string;
  agent_id: string;
  agent?: { name: string; avatar?: string };
  /** The thread in which the customer was banned. */
  thread_id?: string;
}

export interface NewCustomerBan {
  customer_id?: string;
  ip?: string;
  days: number;
}

/** Identifies a banned customer or IP address. */
export type BanTarget = { customer_id: string } | { ip: string };

export const customerBansClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    get: () => client.post<CustomerBan[]>("list_customer_bans", { json: {} }),
    ban: (json: NewCustomerBan) =>
      client.post<Record<string, never>>(joinUrl("v3.7/configuration/action/ban_customer", client.baseURL), { json }),
    unban: (json: BanTarget) => client.post<Record<string, never>>("unban_customer", { json }),
  };
});
