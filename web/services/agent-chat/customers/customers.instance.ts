/*
 * Posts customer reads, edits and bans through a client that createAgentChatClient sets up.
 */
import { singleton } from "@/foundation/config/singleton";
import { createAgentChatClient } from "../create-agent-chat-client";
import type { Customer, CustomerChanges } from "../customer.types";

export const customersClient = singleton(() => {
  const client = createAgentChatClient();
  return {
    get: (json: { id: string }) => client.post<Customer>("get_customer", { json }),
    // Only the id is required, so a caller can send just the fields that changed.
    update: (json: CustomerChanges) => client.post<Customer>("update_customer", { json }),
    ban: (json: { id: string; ban: { days: number } }) => client.post<Record<string, never>>("ban_customer", { json }),
  };
});
