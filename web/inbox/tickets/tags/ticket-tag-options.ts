import { ALL_TEAMS_GROUP, type TagOption } from "@/conversation/tags/tag-options";
import type { TicketingTeam, TicketTag } from "@/services/fernholt/help-desk.types";

export const ASSIGNED_SUFFIX = " (Assigned)";

export const isTagOfTeam = ({ teamID }: TicketTag, teamId: string): boolean => !teamID || teamID === teamId;

interface TagSources {
  tags: readonly TicketTag[];
  teams: readonly TicketingTeam[];
  selectedTeamId: string;
  selectedTagIds: readonly string[];
}

/** The tags of the ticket's team and of all teams, by name. Tags of an earlier team stay listed while they are set. */
export function buildTicketTagOptions({ tags, teams, selectedTeamId, selectedTagIds }: TagSources): TagOption[] {
  function getGroupName({ teamID }: TicketTag): string {
    const team = teams.find(({ ID }) => ID === teamID);
    if (!team) return ALL_TEAMS_GROUP;
    return team.ID === selectedTeamId ? team.name + ASSIGNED_SUFFIX : team.name;
  }
  return tags
    .filter((tag) => isTagOfTeam(tag, selectedTeamId) || selectedTagIds.includes(tag.ID))
    .map((tag) => ({ key: tag.ID, element: tag.name, groupName: getGroupName(tag) }))
    .sort((a, b) => a.element.localeCompare(b.element));
}
