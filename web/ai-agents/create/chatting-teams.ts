import { partition } from "es-toolkit";
import { useSuspenseGroups } from "@/services/configuration/groups/groups.list";

/** Every AI agent belongs to it. */
const GENERAL_TEAM_ID = 0;
const GENERAL_TEAM_FALLBACK = "Chatting Team";

export interface ChattingTeamChoice {
  id: string;
  name: string;
}

/** The teams an AI agent can work in. Suspends until they are loaded. */
export function useChattingTeamChoices(): { generalTeamName: string; otherTeams: ChattingTeamChoice[] } {
  const teams = useSuspenseGroups().toSorted((a, b) => a.id - b.id);
  const [[general], others] = partition(teams, ({ id }) => id === GENERAL_TEAM_ID);
  return {
    generalTeamName: general?.name ?? GENERAL_TEAM_FALLBACK,
    otherTeams: others.map(({ id, name }) => ({ id: String(id), name })),
  };
}

/** An AI agent's teams as the service takes them: the general one, then those picked. */
export const toAgentTeamIds = (pickedIds: readonly string[]): number[] => [GENERAL_TEAM_ID, ...pickedIds.map(Number)];
