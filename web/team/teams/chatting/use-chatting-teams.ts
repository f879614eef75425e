/*
 * Turns the groups and the shared member list into the rows of the chatting teams, and reads a
 * team's id from the URL. Rows carry their ids as strings, so the URL's id is brought to the same
 * form.
 */
import { useMemo } from "react";
import { useParams } from "react-router";
import { useSuspenseGroups } from "@/services/configuration/groups/groups.list";
import type { TeamRow } from "../list/TeamsTable";
import { type ChattingTeamMember, getMembersOf, type Priorities, useChattingMembers } from "./use-chatting-members";

export interface ChattingTeamRow extends TeamRow {
  members: ChattingTeamMember[];
  /** Includes the hidden bots. */
  priorities: Priorities;
}

export function useChattingTeams(): ChattingTeamRow[] {
  const everybody = useChattingMembers();
  const groups = useSuspenseGroups();
  return useMemo(
    () =>
      groups.map(({ id, name, agent_priorities: priorities = {} }) => ({
        id: String(id),
        name,
        isDefault: id === 0,
        priorities,
        members: getMembersOf(everybody, priorities),
      })),
    [groups, everybody],
  );
}

/** The team in the URL, where "007" names team 7. */
export function useChattingTeamId(): string | undefined {
  const { teamId } = useParams();
  // A parameter that isn't a number becomes "NaN", and a missing one stays undefined.
  return teamId && String(Number(teamId));
}
