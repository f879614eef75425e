/*
 * Sends changes to several bots in one request, then invalidates the cached copy of each bot that
 * was updated and of the teams named in its change.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { groupQuery } from "../groups/groups.get";
import { botQuery } from "./bots.get";
import { type BotChanges, botsClient } from "./bots.instance";

export const useBatchUpdateBots = createMutationHook({
  mutationFn: (batch: { requests: BotChanges[] }) => unwrap(botsClient().batchUpdate(batch)),
  onSuccess({ responses }, { requests }) {
    // Responses match requests by position. A null entry counts as success; an entry with `error`,
    // or none at all, leaves that bot's caches alone: two responses to three requests skip the
    // third.
    const updated = requests.filter((_, at) => at < responses.length && !responses[at]?.error);
    return Promise.all(
      updated.flatMap(({ id, groups = [] }) => [
        botQuery.invalidate(id),
        ...groups.map((group) => groupQuery.invalidate(String(group.id))),
      ]),
    );
  },
});
