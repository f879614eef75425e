import { partition } from "es-toolkit";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { TicketingTeam, TicketTag } from "@/services/fernholt/help-desk.types";
import { NOT_DETECTED } from "../ticket-filter-labels";

const header = (key: string, name: string): PickerOption => ({ key, name, groupHeader: true });

export const toOptions = (labels: Record<string, string>): PickerOption[] =>
  Object.entries(labels).map(([key, name]) => ({ key, name }));

/** The tags of all teams first, then each team's own under its name. */
export function groupTagsByTeam(
  tags: readonly Pick<TicketTag, "ID" | "name" | "teamID">[],
  teams: readonly Pick<TicketingTeam, "ID" | "name">[],
): PickerOption[] {
  const toOption = ({ ID, name }: (typeof tags)[number]) => ({ key: ID, name });
  const [ownedTags, commonTags] = partition(tags, (tag) => Boolean(tag.teamID));
  const teamIds = new Set(ownedTags.map((tag) => tag.teamID ?? ""));
  return [
    header("all-teams-group-header", "ALL TEAMS"),
    ...commonTags.map(toOption),
    ...[...teamIds].flatMap((teamId) => [
      header(teamId, teams.find((team) => team.ID === teamId)?.name.toUpperCase() ?? "UNKNOWN TEAM"),
      ...ownedTags.filter((tag) => tag.teamID === teamId).map(toOption),
    ]),
  ];
}

export function getLanguageOptions(names: Record<string, string>, detected: readonly string[]): PickerOption[] {
  const toOption = (code: string) => ({ key: code, name: `${names[code] ?? ""} (${code.toUpperCase()})`.trim() });
  const others = Object.keys(names).filter((code) => !detected.includes(code));
  return [
    NOT_DETECTED,
    ...(detected.length > 0 ? [header("detected-languages-group-header", "DETECTED"), ...detected.map(toOption)] : []),
    header("other-languages-group-header", "OTHER LANGUAGES"),
    ...others.map(toOption),
  ];
}
