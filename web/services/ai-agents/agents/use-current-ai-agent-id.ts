import { useSuspenseQuery } from "@tanstack/react-query";
import { useAutomationsStore } from "@/stores/automations";
import { aiAgentsQuery } from "./agents.list";

const EMPTY_LIST_POLL = 30_000;

/**
 * The AI agent that screens outside its section mean: the one that was open last, or else the first. Null without any;
 * a new workspace gets its first one shortly after the sign-up. Suspends.
 */
export function useCurrentAiAgentId(): string | null {
  const { data: ids } = useSuspenseQuery({
    ...aiAgentsQuery.options,
    refetchInterval: ({ state }) => (state.data?.length ? false : EMPTY_LIST_POLL),
  });
  const selectedId = useAutomationsStore(({ aiAgents }) => aiAgents.selectedAiAgentId);
  const [firstId = null] = ids;
  return ids.length === 1 ? firstId : (selectedId ?? firstId);
}
