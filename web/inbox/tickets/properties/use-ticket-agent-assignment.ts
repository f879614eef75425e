/*
 * Offers the teammates who can take a ticket and assigns it to the chosen one. The agent list is
 * narrowed to the ticket's team and turned into picker options, and `assignAgent` goes the other
 * way, from an option's key to an agent. The save itself is left to `useUpdateTicket`, and the
 * assignment is tracked once that has succeeded.
 */
import { useMemo } from "react";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { buildAgentOptions, isAssignableAgent, toAgentId, UNASSIGNED_KEY } from "@/people/pickers/agent-options";
import { track } from "@/services/analytics/analytics.instance";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useUpdateTicket } from "./use-update-ticket";

export function getAssignedToType(agentID: string | null | undefined, currentAgentID: string | undefined) {
  if (!agentID) return "unassigned";
  return agentID === currentAgentID ? "self_assigned" : "teammate";
}

/** The teammates who can be given the ticket, and the action that gives it to one. */
export function useTicketAgentAssignment({ ID, assignment }: Pick<Ticket, "ID" | "assignment">, placement: string) {
  const { updateTicketAgent } = useUpdateTicket({ ticketID: ID });
  const currentAgentId = fernholtAgentQuery.useQuery(ME).data?.ID;
  const agents = useFernholtAgents();
  const teamId = assignment.team.ID;
  // A ticket without a team ID can go to any assignable agent.
  const teamAgents = useMemo(
    () => agents.filter((agent) => isAssignableAgent(agent) && (!teamId || agent.teamIDs.includes(teamId))),
    [agents, teamId],
  );
  const options = useMemo(
    () => buildAgentOptions(teamAgents, currentAgentId, { includeUnassigned: true }),
    [teamAgents, currentAgentId],
  );

  /** Takes an option's key; null also unassigns, as `AgentPicker` reports it. */
  function assignAgent(key: string | null): void {
    // A null key skips `toAgentId`, and every falsy result ends as `agent = null` below, which
    // takes the teammate off.
    const agentId = key && toAgentId(key);
    // The name is looked up among all agents, and stays undefined for an ID that isn't listed.
    const agent = agentId ? { ID: agentId, name: agents.find((other) => other.ID === agentId)?.name } : null;
    void updateTicketAgent(agent, () =>
      track().ticketAssigned({
        assigned_to_type: "teammate",
        assigned_to: getAssignedToType(agentId, currentAgentId),
        quick_action_used: false,
        path: getCurrentPath(),
        placement,
      }),
    );
  }

  return { options, teamAgents, currentAgentId, selectedKey: assignment.agent?.ID ?? UNASSIGNED_KEY, assignAgent };
}
