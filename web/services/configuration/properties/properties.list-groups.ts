/*
 * Loads and caches team settings, for one team or for several at once, and brings both kinds of
 * entry up to date after a save. invalidateGroupProperties marks entries as stale so that they are
 * loaded again, while patchGroupProperties writes known values into them without a request. Both
 * find entries by the prefixes in propertiesKeys, whatever name prefix they were loaded with.
 */
import { pickBy } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { ALL_NAMES, propertiesKeys } from "./properties.keys";
import type {
  GroupProperties,
  GroupPropertiesRequest,
  GroupsPropertiesRequest,
  Properties,
  PropertyNamespace,
} from "./properties.types";

/** Settings of one team. */
export const groupPropertiesQuery = createEntityQuery<GroupProperties, GroupPropertiesRequest>({
  getKey: propertiesKeys.listGroup,
  // Asks the endpoint for several teams with a list of one.
  async fetch({ group_id, ...request }) {
    const groups = await unwrap(propertiesClient().listGroups({ group_ids: [group_id], ...request }));
    const group = groups.find(({ id }) => id === group_id);
    if (!group) throw new Error(`Group ${group_id} not found in response`);
    return group;
  },
  freshness: "minute",
});

/** Settings of several teams. */
export const groupsPropertiesQuery = createEntityQuery<GroupProperties[], GroupsPropertiesRequest>({
  getKey: propertiesKeys.listGroups,
  fetch: (request) => unwrap(propertiesClient().listGroups(request)),
  freshness: "minute",
});

/**
 * Lists are matched by namespace alone, because their team ids come last in the key. Saving team 1
 * thus also marks a list of teams 2 and 3 as stale.
 */
export async function invalidateGroupProperties(groupIds: number[], namespaces: PropertyNamespace[]): Promise<void> {
  const prefixes = namespaces.flatMap((namespace) => [
    ...groupIds.map((id) => propertiesKeys.groupPrefix(id, namespace)),
    propertiesKeys.groupsPrefix(namespace),
  ]);
  await Promise.all(prefixes.map((queryKey) => queryClient().invalidateQueries({ queryKey })));
}

/** Applies the changes to the properties that this entry holds; returns the same object if nothing changes. */
function patchGroup(group: GroupProperties, changes: Properties, namespace: string, prefix: unknown): GroupProperties {
  const current = group.properties[namespace] ?? {};
  // An entry loaded with a name prefix must not gain names outside it: one for "privacy." ignores
  // a change to manual_routing.
  const isHeld = (name: string) => prefix === ALL_NAMES || name.startsWith(String(prefix));
  // Object.is compares objects by identity, so a new object with equal contents still counts as a
  // change.
  const news = pickBy(changes[namespace] ?? {}, (value, name) => isHeld(name) && !Object.is(value, current[name]));
  if (Object.keys(news).length === 0) return group;
  return { ...group, properties: { ...group.properties, [namespace]: { ...current, ...news } } };
}

/** Writes saved settings into all cached team queries. Unchanged entries keep their identity. */
export function patchGroupProperties(groupIds: number[], changes: Properties): void {
  const client = queryClient();
  for (const namespace of Object.keys(changes)) {
    for (const groupId of groupIds) {
      const queryKey = propertiesKeys.groupPrefix(groupId, namespace);
      for (const [key] of client.getQueriesData({ queryKey })) {
        patchQuery<GroupProperties>(key, (group) => patchGroup(group, changes, namespace, key.at(-1)));
      }
    }
    const queryKey = propertiesKeys.groupsPrefix(namespace);
    for (const [key] of client.getQueriesData({ queryKey })) {
      patchQuery<GroupProperties[]>(key, (groups) => {
        const patched = groups.map((group) =>
          groupIds.includes(group.id) ? patchGroup(group, changes, namespace, key.at(-2)) : group,
        );
        // map makes a new array even when no team has changed, so the old one is handed back to
        // keep its identity.
        return patched.some((group, at) => group !== groups[at]) ? patched : groups;
      });
    }
  }
}
