/*
 * Turns a flat list of responses into the tag groups the picker shows, and can put one team's
 * groups ahead of the rest.
 */
import { partition } from "es-toolkit";
import { isCannedResponseEvent } from "@/services/configuration/canned-responses/canned-response-events";
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import { type CannedResponseTagGroup, getTagKey } from "../../canned-responses/canned-response-tags";

/** One group per shortcut and team, sorted by name. */
export function groupByTag(responses: readonly ChatCannedResponseRecord[]): CannedResponseTagGroup[] {
  const groups = new Map<string, CannedResponseTagGroup>();
  for (const { id, group_id, tags, text } of responses) {
    // Trimming before the Set means "hi" and "hi " on one response list it once. Blank tags and
    // event names make no group.
    for (const name of new Set(tags.map((tag) => tag.trim()))) {
      if (!name || isCannedResponseEvent(name)) continue;
      // getTagKey needs a group to work on, so a candidate is made first and dropped if its key is
      // already taken. The earlier group then keeps its name.
      const empty = { name, lowerCaseName: name.toLowerCase(), groupId: String(group_id), values: [] };
      const group: CannedResponseTagGroup = groups.get(getTagKey(empty)) ?? empty;
      group.values.push({ id: String(id), text });
      groups.set(getTagKey(group), group);
    }
  }
  return [...groups.values()].sort((a, b) => a.name.localeCompare(b.name));
}

export function putTeamFirst(groups: CannedResponseTagGroup[], team: { id: number; name: string }) {
  // partition keeps the order, so both halves remain sorted by name.
  const [own, others] = partition(groups, ({ groupId }) => groupId === String(team.id));
  return [
    ...own.map((group) => ({ ...group, groupNameHeader: team.name })),
    ...others.map((group) => ({ ...group, groupNameHeader: "Other teams" })),
  ];
}
