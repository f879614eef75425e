/*
 * Gives components a lookup from an author's id to the author, with one hook for chat records and
 * one for tickets. Each hook reads its agents once per render and returns a plain function, which
 * can be called in loops.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { type Author, SYSTEM_AUTHOR } from "./AuthorAvatar";

const SYSTEM_TICKET_AUTHOR_ID = "00000000-0000-4000-8000-000000000000";

/** Looks up the author of a record of the chat service, where the system has an empty id. */
export function useChatAuthors(): (id: string) => Author | undefined {
  const agents = useCachedEntities<ConfigurationAgent>(agentsQuery.useQuery().data, agentsKeys.get);
  return (id) => (id ? agents.find((agent) => agent.id === id) : SYSTEM_AUTHOR);
}

export function useTicketAuthors(): (id: string | undefined) => Author | undefined {
  const agents = useFernholtAgents();
  // The system is checked first, so its id never reaches the agent search.
  return (id) => (id === SYSTEM_TICKET_AUTHOR_ID ? SYSTEM_AUTHOR : agents.find(({ ID }) => ID === id));
}
