import { sortBy } from "es-toolkit";

export interface CannedResponseValue {
  id: string;
  text: string;
}

/** One row of the picker: a tag of one team, with the responses that carry it. */
export interface CannedResponseTagGroup<Value extends CannedResponseValue = CannedResponseValue> {
  name: string;
  lowerCaseName: string;
  groupId: string;
  values: Value[];
  /** The heading that the tag is listed under, as a rule a team's name. */
  groupNameHeader?: string;
}

export type TagListRow = { header: string; tag?: undefined } | { tag: CannedResponseTagGroup };

export const getTagKey = ({ name, groupId }: CannedResponseTagGroup): string => `${name}:${groupId}`;

/** The tags that contain the phrase, by header, then the exact match, then those where the phrase comes earliest. */
export function filterTags<Tag extends CannedResponseTagGroup>(tags: Tag[], searchPhrase: string): Tag[] {
  if (!searchPhrase) return tags;
  const phrase = searchPhrase.toLowerCase();
  const headers = [undefined, ...new Set(tags.map((tag) => tag.groupNameHeader))];
  const byName = tags
    .filter((tag) => tag.lowerCaseName.includes(phrase))
    .sort((a, b) => a.lowerCaseName.localeCompare(b.lowerCaseName));
  return sortBy(byName, [
    (tag) => headers.indexOf(tag.groupNameHeader),
    (tag) => (tag.lowerCaseName === phrase ? -1 : tag.lowerCaseName.indexOf(phrase)),
  ]);
}

export function toTagListRows(tags: readonly CannedResponseTagGroup[]): TagListRow[] {
  const shown = new Set<string>();
  return tags.flatMap((tag): TagListRow[] => {
    const header = tag.groupNameHeader;
    if (!header || shown.has(header)) return [{ tag }];
    shown.add(header);
    return [{ header }, { tag }];
  });
}
