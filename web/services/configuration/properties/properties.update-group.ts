/*
 * Saves a team's settings. Before the request, getChanges passes each namespace with known
 * starting values through rebaseUpdate, together with a way to load what is stored now. After a
 * success, the cached entries of the submitted namespaces go stale.
 */
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { groupPropertiesQuery, invalidateGroupProperties } from "./properties.list-groups";
import type { GroupPropertiesUpdate, Properties } from "./properties.types";

interface Variables extends GroupPropertiesUpdate {
  /** What a form has started with. A namespace that is missing here is written as it is. */
  opened?: Properties;
}

async function getChanges({ group_id, properties, opened = {} }: Variables): Promise<Properties> {
  const changes = Object.entries(properties).map(async ([namespace, edited]) => {
    const before = opened[namespace];
    // Passed as a function, so the stored settings are loaded only if rebaseUpdate calls it.
    const fetchStored = async () =>
      (await groupPropertiesQuery.fetch({ group_id, namespace })).properties[namespace] ?? {};
    return [namespace, before ? await rebaseUpdate(before, edited, fetchStored, group_id) : edited];
  });
  // The namespaces are handled in parallel, and if one fails, the save is rejected before anything
  // is sent.
  return Object.fromEntries(await Promise.all(changes));
}

export const useUpdateGroupProperties = createMutationHook({
  mutationFn: async (update: Variables) =>
    unwrap(propertiesClient().updateGroup({ group_id: update.group_id, properties: await getChanges(update) })),
  onSuccess: (_, { group_id, properties }) => invalidateGroupProperties([group_id], Object.keys(properties)),
});
