import { useSuspenseQuery } from "@tanstack/react-query";
import { aiAgentsQuery } from "./agents.list";
import { useOrderedAiAgents } from "./use-ordered-ai-agents";

const EMPTY_LIST_POLL = 30_000;

/**
 * The AI agent that screens outside its section mean, which is also the one that the section opens on. Null without
 * any; a new workspace gets its first one shortly after the sign-up. Suspends.
 */
export function useCurrentAiAgentId(): string | null {
  useSuspenseQuery({
    ...aiAgentsQuery.options,
    refetchInterval: ({ state }) => (state.data?.length ? false : EMPTY_LIST_POLL),
  });
  return useOrderedAiAgents().oldestAgentId;
}
