/*
 * Provides the shared client through which bots are listed, read and changed, each by a POST to a
 * named action.
 */
import { singleton } from "@/foundation/config/singleton";
import type { BotAgent, BotAgentField } from "../configuration.types";
import { createConfigurationClient } from "../create-configuration-client";

/**
 * `id` picks the bot and stays required. Its owner can't be part of a change.
 */
export type BotChanges = Pick<BotAgent, "id"> & Partial<Omit<BotAgent, "owner_client_id">>;

export const botsClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    list: (json: { all?: boolean; fields?: BotAgentField[] } = {}) => client.post<BotAgent[]>("list_bots", { json }),
    get: (json: { id: string; fields?: BotAgentField[] }) => client.post<BotAgent>("get_bot", { json }),
    // A batch that succeeds as a whole can still hold failed changes, so check each entry for
    // `error`.
    batchUpdate: (json: { requests: BotChanges[] }) =>
      client.post<{ responses: ({ error?: unknown } | null)[] }>("batch_update_bots", { json }),
  };
});
