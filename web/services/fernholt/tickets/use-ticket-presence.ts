/*
 * Combines the viewers and typists that the inbox store holds for a ticket with the agents'
 * records, and leaves out the current agent. The store has only IDs, so an agent shows up once
 * their record is available.
 */
import { union } from "es-toolkit";
import { useMemo } from "react";
import { useMappedEntities } from "@/foundation/query/hooks";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { fernholtAgentQuery, ME } from "../agents/agents.get";
import { fernholtAgentsKeys } from "../agents/agents.keys";
import { fernholtAgentsQuery } from "../agents/agents.list";
import type { FernholtAgent } from "../help-desk.types";

/**
 * One shared array, because a new `[]` from the selector would look like a change on every read of
 * the store.
 */
const NOBODY: string[] = [];
const asIs = (agent: FernholtAgent | undefined) => agent;

export interface PresenceAgent {
  agent: FernholtAgent;
  isTyping: boolean;
}

/** The other agents on a ticket, those who are typing first. */
export function useTicketPresence(ticketID: string) {
  const viewers = useInboxTicketsStore((state) => state.ticketViewers[ticketID] ?? NOBODY);
  const typists = useInboxTicketsStore((state) => state.ticketTyping[ticketID] ?? NOBODY);
  const myId = fernholtAgentQuery.useQuery(ME).data?.ID;
  fernholtAgentsQuery.useQuery();
  // Someone who is both viewing and typing is listed once, and a typist counts even if missing
  // from the viewers.
  const otherIds = union(viewers, typists).filter((id) => id !== myId);
  const agents = useMappedEntities(otherIds, fernholtAgentsKeys.get, asIs);
  return useMemo(() => {
    const presenceAgents = agents
      .flatMap((agent): PresenceAgent[] => (agent ? [{ agent, isTyping: typists.includes(agent.ID) }] : []))
      .sort((a, b) => Number(b.isTyping) - Number(a.isTyping) || a.agent.name.localeCompare(b.agent.name));
    return {
      presenceAgents,
      hasTypingAgents: presenceAgents.some(({ isTyping }) => isTyping),
      hasPresence: presenceAgents.length > 0,
    };
  }, [agents, typists]);
}
