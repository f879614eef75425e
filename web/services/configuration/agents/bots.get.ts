/*
 * Caches single bots by id, each fetched with the full set of optional fields.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type BotAgent, BotAgentField } from "../configuration.types";
import { botsClient } from "./bots.instance";
import { botsKeys } from "./bots.keys";

/**
 * Shared with the bot lists, so that an entry they store is as complete as one fetched by id.
 */
export const BOT_FIELDS: BotAgentField[] = Object.values(BotAgentField);

export const botQuery = createEntityQuery<BotAgent>({
  getKey: botsKeys.get,
  fetch: (id) => unwrap(botsClient().get({ id, fields: BOT_FIELDS })),
  freshness: "pushed",
});
