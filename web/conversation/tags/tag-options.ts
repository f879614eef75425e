import { groupBy } from "es-toolkit";

export type TagPickerType = "chats" | "tickets";

export interface TagOption {
  /** A chat tag's name, or a ticket tag's id. */
  key: string;
  /** The tag's name. */
  element: string;
  /** The label of its team, for "Sort by team". */
  groupName?: string;
  /** It was chosen from the suggestions. */
  suggested?: boolean;
}

export type TagListEntry = { type: "header"; groupName: string } | { type: "item"; item: TagOption };

export const ALL_TEAMS_GROUP = "All teams";

export function filterTags(tags: TagOption[], phrase: string): TagOption[] {
  const wanted = phrase.toLowerCase();
  return wanted ? tags.filter(({ element }) => element.toLowerCase().includes(wanted)) : tags;
}

/** The rows of the picker. Grouped, the team with the suffix comes first and the others follow by name. */
export function getTagListEntries(tags: TagOption[], sortByTeam: boolean, suffix?: string): TagListEntry[] {
  const toEntry = (item: TagOption): TagListEntry => ({ type: "item", item });
  if (!sortByTeam) return tags.map(toEntry);
  const getRank = (name: string) => (suffix && name.endsWith(suffix) ? 0 : 1);
  return Object.entries(groupBy(tags, ({ groupName }) => groupName || ALL_TEAMS_GROUP))
    .sort(([a], [b]) => getRank(a) - getRank(b) || a.localeCompare(b))
    .flatMap(([groupName, items]): TagListEntry[] => [{ type: "header", groupName }, ...items.map(toEntry)]);
}
