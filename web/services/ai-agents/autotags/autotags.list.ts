import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import type { ChatCannedResponseRecord } from "../../configuration/canned-responses/canned-responses.types";
import { type AutotagConfig, autotagsClient } from "./autotags.instance";
import { autotagsKeys } from "./autotags.keys";

export const autotagConfigQuery = createEntityQuery<AutotagConfig>({
  getKey: autotagsKeys.get,
  fetch: (cannedId) => unwrap(autotagsClient().getConfig(cannedId)),
  freshness: "listed",
});

export const autotagsQuery = createListQuery({
  key: autotagsKeys.list,
  fetch: async () => Object.values(await unwrap(autotagsClient().listConfigs())),
  getId: (config) => config.canned_id,
  setEntity: autotagConfigQuery.set,
  // No push reports a colleague's changes.
  freshness: "minute",
});

type Response = Pick<ChatCannedResponseRecord, "id">;

/** Joins every canned response with its tags, or with an empty list. */
export function attachAutotags<Canned extends Response>(
  responses: Canned[],
  configs: AutotagConfig[],
): (Canned & { autotags: AutotagConfig })[] {
  // The first config of each response wins, so it is written last.
  const tagsOf = new Map(configs.toReversed().map(({ canned_id, tags }) => [canned_id, tags]));
  return responses.map((response) => {
    const canned_id = String(response.id);
    return { ...response, autotags: { canned_id, tags: tagsOf.get(canned_id) ?? [] } };
  });
}
