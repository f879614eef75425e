/*
 * Builds flat option lists for pickers, one of tags and one of detected languages. A group is a
 * header option followed by its members, so only the order tells what belongs to which header.
 */
import { partition } from "es-toolkit";
import type { PickerOption } from "@/design-system/picker/picker.types";

export const NOT_DETECTED = { key: "none", name: "Not detected" };

export const toGroupHeader = (key: string, name: string): PickerOption => ({ key, name, groupHeader: true });

/** The tags without a team first, then each team's own under its name. */
export function getTagOptions(
  tags: readonly { id: string; name: string; teamID?: string | null }[],
  teams: readonly { id: number | string; name: string }[],
): PickerOption[] {
  const toOption = ({ id, name }: (typeof tags)[number]) => ({ key: id, name });
  // A tag whose team is null, undefined or an empty string counts as common.
  const [ownedTags, commonTags] = partition(tags, (tag) => Boolean(tag.teamID));
  // Team IDs may be numbers while tags hold strings, so 7 has to become "7" to match.
  const getTeamName = (teamId: string) => teams.find(({ id }) => String(id) === teamId)?.name ?? "Unknown team";
  // A set keeps insertion order, so teams appear in the order of their first tag.
  const teamIds = new Set(ownedTags.map((tag) => tag.teamID ?? ""));
  return [
    ...commonTags.map(toOption),
    ...[...teamIds].flatMap((teamId) => [
      toGroupHeader(`team-header-${teamId}`, getTeamName(teamId).toUpperCase()),
      ...ownedTags.filter((tag) => tag.teamID === teamId).map(toOption),
    ]),
  ];
}

/** `names` maps a language's code to its name. */
export const toLanguageOption = (code: string, names: Record<string, string>): PickerOption => ({
  key: code,
  name: `${names[code] ?? ""} (${code.toUpperCase()})`.trim(),
});

/**
 * Without codes the header is left out too, and only the first option remains.
 */
export const getDetectedLanguageOptions = (names: Record<string, string>, codes: readonly string[]): PickerOption[] => [
  NOT_DETECTED,
  ...(codes.length > 0 ? [toGroupHeader("detected-languages-group-header", "DETECTED")] : []),
  ...codes.map((code) => toLanguageOption(code, names)),
];
