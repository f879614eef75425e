import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type BotAgent, BotAgentField } from "../configuration.types";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";

export type BotChanges = Pick<BotAgent, "id"> & Partial<Omit<BotAgent, "owner_client_id">>;

export const botsClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    list: (json: { all?: boolean; fields?: BotAgentField[] } = {}) => client.post<BotAgent[]>("list_bots", { json }),
    get: (json: { id: string; fields?: BotAgentField[] }) => client.post<BotAgent>("get_bot", { json }),
    batchUpdate: (json: { requests: BotChanges[] }) =>
      client.post<{ responses: ({ error?: unknown } | null)[] }>("batch_update_bots", { json }),
  };
});

export const BOT_FIELDS: BotAgentField[] = Object.values(BotAgentField);

export const botsKeys = {
  base: [CONFIGURATION_API, "bots"],
  /** `all` also lists the bots of other applications. */
  list: (all: boolean) => [CONFIGURATION_API, "bots", all],
  get: (id: string | null) => [CONFIGURATION_API, "bots", id],
};

export const botQuery = createEntityQuery<BotAgent>({
  getKey: botsKeys.get,
  fetch: (id) => unwrap(botsClient().get({ id, fields: BOT_FIELDS })),
});
