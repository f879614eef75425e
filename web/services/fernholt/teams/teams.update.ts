/*
 * Saves edits to one team or several and puts the returned teams into the cache. A single edit is
 * first rebased onto the stored team, with the two member lists merged into one map for the form
 * and split again for the request.
 */
import { union } from "es-toolkit";
import { rebaseUpdate, toRecords } from "@/foundation/changes/rebase-update";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import type { TicketingTeam } from "../help-desk.types";
import { type TicketingTeamChanges, ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

/** A team as its form has it. */
export interface TicketingTeamFields extends Omit<TicketingTeamChanges, "agentIDs" | "autoassignmentAgentIDs"> {
  /** Whether each member, by agent id, gets the team's tickets by auto-assignment. */
  members?: Record<string, boolean>;
}

/**
 * Agents in either list become members: agentIDs [a, b] with autoassignmentAgentIDs [b, c] gives
 * a: false, b: true, c: true.
 */
const toFields = ({ agentIDs, autoassignmentAgentIDs, ...team }: TicketingTeam): TicketingTeamFields => ({
  ...team,
  members: Object.fromEntries(
    union(agentIDs, autoassignmentAgentIDs).map((id) => [id, autoassignmentAgentIDs.includes(id)]),
  ),
});

interface TeamUpdate {
  teamID: string;
  update: TicketingTeamFields;
  /**
   * The fields as they were when editing began, against which the user's changes are determined.
   */
  opened: TicketingTeamFields;
}

export const useUpdateTicketingTeam = createMutationHook({
  async mutationFn({ teamID, update, opened }: TeamUpdate) {
    // Turns the member map into a list of id and value entries, the form in which all three
    // versions are compared.
    const listMembers = (team: TicketingTeamFields) => ({ ...team, members: toRecords(team.members) });
    const fetchStored = async () => listMembers(toFields(await ticketingTeams.record.fetch(teamID)));
    const { members, ...changes } = await rebaseUpdate(listMembers(opened), listMembers(update), fetchStored, teamID);
    // Splits the members again: a: false, b: true gives agentIDs [a, b] and autoassignmentAgentIDs
    // [b]. Without members both stay undefined.
    const agentIDs = members?.map(({ id }) => id);
    const autoassignmentAgentIDs = members?.filter(({ value }) => value).map(({ id }) => id);
    return unwrap(ticketingTeamsClient().update(teamID, { ...changes, agentIDs, autoassignmentAgentIDs }));
  },
  onSuccess: (team) => ticketingTeams.set(team.ID, team),
});

/** The user is told before a new display name replaces one that a colleague has given the team meanwhile. */
export function guardReplyName(team: TicketingTeam, opened: string, edited: string): void {
  // An untouched name skips the check, and a team without a reply name counts as having an empty
  // one.
  if (edited !== opened) guardText(opened, edited, team.replyName ?? "", team.ID);
}

export const useBatchUpdateTicketingTeams = createMutationHook({
  mutationFn: ({ data }: { data: { ids: string[]; fields: TicketingTeamChanges } }) =>
    unwrap(ticketingTeamsClient().batchUpdate(data)),
  onSuccess(teams) {
    // Replaces the teams one by one from the response, so teams outside the batch keep their
    // cached records.
    for (const team of teams) ticketingTeams.set(team.ID, team);
  },
});
