import { unwrap } from "@/foundation/http/api-client";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import type { ChattingTeam } from "../configuration.types";
import { GROUP_FIELDS, groupQuery } from "./groups.get";
import { groupsClient } from "./groups.instance";
import { groupsKeys } from "./groups.keys";

export const groupsQuery = createListQuery({
  key: groupsKeys.list,
  fetch: () => unwrap(groupsClient().list({ fields: GROUP_FIELDS })),
  getId: (group) => String(group.id),
  setEntity: groupQuery.set,
  freshness: "pushed",
});

/** Every group of the cached list, in order; an evicted record leaves a gap. */
export function readAllGroups(): (ChattingTeam | undefined)[] {
  return groupsQuery.read()?.map(groupQuery.read) ?? [];
}

/** Caches a group that hasn't come from the list, such as one that a teammate has created. */
export async function addGroup(group: ChattingTeam): Promise<void> {
  const id = String(group.id);
  groupQuery.set(id, group);
  await groupsQuery.addId(id);
}

export function removeGroup(id: string): void {
  groupsQuery.removeId(id);
  groupQuery.remove(id);
}

export const useSuspenseGroups = (): ChattingTeam[] =>
  useCachedEntities(groupsQuery.useSuspenseQuery().data, groupsKeys.get);
