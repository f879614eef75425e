/*
 * Defines two cached bot lists that differ in the `all` flag, which goes both into the request and
 * into the cache key, so neither overwrites the other.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { BOT_FIELDS, botQuery } from "./bots.get";
import { botsClient } from "./bots.instance";
import { botsKeys } from "./bots.keys";

const createBotsQuery = (all: boolean) =>
  createListQuery({
    key: botsKeys.list(all),
    // Needs the same fields as `botQuery`, because `setEntity` passes these bots to its cache.
    fetch: () => unwrap(botsClient().list({ all, fields: BOT_FIELDS })),
    getId: (bot) => bot.id,
    setEntity: botQuery.set,
    freshness: "pushed",
  });

export const botsQuery = createBotsQuery(false);

/** Includes bots created by other applications. */
export const allBotsQuery = createBotsQuery(true);
