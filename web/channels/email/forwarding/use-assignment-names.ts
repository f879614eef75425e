import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { ForwardingAddressRow } from "./use-forwarding-addresses";

/** Names the team, and the teammate if there is one, who get an address's tickets. */
export function useAssignmentNames({ teamId, agentId }: ForwardingAddressRow): { team: string; agent?: string } {
  const team = ticketingTeams.useAll().find(({ ID }) => ID === teamId);
  const { data: agent } = fernholtAgentQuery.useQuery(agentId ?? "", { enabled: agentId !== null });
  return { team: team?.name ?? "", agent: agent?.name };
}
