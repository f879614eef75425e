/*
 * Builds the option lists of the chips from plain data such as label records, tags and language
 * codes. A grouped list is one flat array in which a header stands before its options, so the
 * order of the spreads decides which group an option appears in.
 */
import {
  getDetectedLanguageOptions,
  getTagOptions,
  toGroupHeader,
  toLanguageOption,
} from "@/conversation/ticket-labels/ticket-options";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { TicketingTeam, TicketTag } from "@/services/fernholt/help-desk.types";

/**
 * Options follow the key order of the record; JavaScript puts integer-like keys first, in
 * ascending order, however they were written.
 */
export const toOptions = (labels: Record<string, string>): PickerOption[] =>
  Object.entries(labels).map(([key, name]) => ({ key, name }));

/** The tags of all teams first, then each team's own under its name. */
export const groupTagsByTeam = (
  tags: readonly Pick<TicketTag, "ID" | "name" | "teamID">[],
  teams: readonly Pick<TicketingTeam, "ID" | "name">[],
): PickerOption[] => [
  toGroupHeader("all-teams-group-header", "ALL TEAMS"),
  ...getTagOptions(
    tags.map(({ ID, ...tag }) => ({ ...tag, id: ID })),
    teams.map(({ ID, name }) => ({ id: ID, name })),
  ),
];

export function getLanguageOptions(names: Record<string, string>, detected: readonly string[]): PickerOption[] {
  // Keeps a detected language out of the second group. With names for de, en and fr and detected
  // [de], others is [en, fr].
  const others = Object.keys(names).filter((code) => !detected.includes(code));
  return [
    ...getDetectedLanguageOptions(names, detected),
    toGroupHeader("other-languages-group-header", "OTHER LANGUAGES"),
    ...others.map((code) => toLanguageOption(code, names)),
  ];
}
