import { singleton } from "@/foundation/config/singleton";
import { joinUrl } from "@/foundation/http/join-url";
import type { ChattingTeam, GroupAgentPriority, GroupField } from "../configuration.types";
import { createConfigurationClient } from "../create-configuration-client";

export interface NewGroup {
  name: string;
  agent_priorities?: Record<string, GroupAgentPriority>;
}

/** The priorities, when given, are the new members and replace the old ones. */
export type GroupChanges = { id: number; language_code?: string } & Partial<NewGroup>;

export const groupsClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    list: (json: { fields?: GroupField[] } = {}) => client.post<ChattingTeam[]>("list_groups", { json }),
    get: (json: { id: number; fields?: GroupField[] }) => client.post<ChattingTeam>("get_group", { json }),
    create: (json: NewGroup) =>
      client.post<{ id: number }>(joinUrl("v3.6/configuration/action/create_group", client.baseURL), { json }),
    update: (json: GroupChanges) => client.post<Record<string, never>>("update_group", { json }),
    delete: (json: { id: number }) => client.post<Record<string, never>>("delete_group", { json }),
  };
});
