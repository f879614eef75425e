/*
 * Turns stored canned responses into the groups that the picker lists. Each response that the
 * agent's teams may use is filled with the variables and then placed under each of its shortcuts.
 * The groups come out sorted by name, and a second, optional step sorts them by team and adds
 * headers. That step relies on the name order it is given.
 */
import { sortBy, uniq } from "es-toolkit";
import type { CannedResponseTagGroup } from "@/composer/canned-responses/canned-response-tags";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import type { TicketCannedResponseRecord, TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { fillDocument, fillText, type VariableValues } from "./canned-variables";

const ALL_TEAMS = "all-teams";

export interface TicketCannedResponse {
  id: string;
  groupId: string;
  /** The shortcuts as they are stored. */
  tags: string[];
  text: string;
  richTextObj?: RichTextDocument;
  attachments: TicketAttachment[];
}

type Group = CannedResponseTagGroup<TicketCannedResponse>;

function toValue(record: TicketCannedResponseRecord, variables: VariableValues): TicketCannedResponse {
  // An empty document counts as none, and the plain text is filled instead. Otherwise the text is
  // taken from the filled document, so both forms hold the same values.
  const richTextObj = record.richTextObj?.length ? fillDocument(record.richTextObj, variables) : undefined;
  return {
    id: record.ID,
    groupId: record.teamID ?? ALL_TEAMS,
    tags: record.shortcuts,
    text: richTextObj ? getPlainText(richTextObj) : fillText(record.text ?? "", variables),
    richTextObj,
    attachments: record.attachments,
  };
}

/** One group for each shortcut and team, by name, of the responses that are for all teams or for one of these. */
export function groupCannedResponses(
  records: readonly TicketCannedResponseRecord[],
  teamIDs: readonly string[],
  variables: VariableValues,
): Group[] {
  const groups = new Map<string, Group>();
  for (const record of records.filter(({ teamID }) => !teamID || teamIDs.includes(teamID))) {
    const value = toValue(record, variables);
    // Duplicates are removed after trimming, or "hi" and " hi " would put the response into the
    // same group twice. A response with two different shortcuts appears in two groups, which share
    // one value object.
    for (const name of uniq(value.tags.map((tag) => tag.trim()))) {
      // The team is part of the key: "hi" for all teams and "hi" for one team stay two groups.
      const key = `${name}:${value.groupId}`;
      const group = groups.get(key) ?? { name, lowerCaseName: name.toLowerCase(), groupId: value.groupId, values: [] };
      group.values.push(value);
      groups.set(key, group);
    }
  }
  return [...groups.values()].sort((a, b) => a.name.localeCompare(b.name));
}

/** Groups of unknown teams, then those for all teams, then each team's under its name. */
export function sortGroupsByTeam(groups: Group[], teams: readonly Pick<TicketingTeam, "ID" | "name">[]): Group[] {
  const sections = [{ ID: ALL_TEAMS, name: "ALL TEAMS" }, ...teams.toSorted((a, b) => a.name.localeCompare(b.name))];
  // All teams is section 0 and the named teams follow from 1. A team that isn't listed gives -1,
  // which sorts before them and finds no header below.
  const getSection = ({ groupId }: Group) => sections.findIndex(({ ID }) => ID === groupId);
  // The sort is stable, so groups within a section keep their order by name.
  return sortBy(groups, [getSection]).map((group) => ({
    ...group,
    groupNameHeader: sections[getSection(group)]?.name,
  }));
}
