import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { SuggestedQuestions } from "../ai-agents.types";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";

const SYNC_INTERVAL = 5000;

/** What customers are likely to ask, from what the agent knows. Generating them takes a while. */
const suggestedQuestionsQuery = createEntityQuery<SuggestedQuestions>({
  getKey: (agentId) => aiAgentsKeys.generateKnowledgeQuestions({ agent_id: agentId ?? "" }),
  fetch: (agentId) => unwrap(aiAgentsClient().generateKnowledgeQuestions({ agent_id: agentId })),
  freshness: "minute",
});

/** Questions hold for a while. Without any, new knowledge may bring the first at any time. */
const getStaleTime = (data: SuggestedQuestions | undefined): number =>
  data && data.questions.length > 0 && !data.is_syncing ? MS_PER_MINUTE : 0;

/** Asks again until the service has read all of the agent's knowledge. */
export const useSuggestedQuestions = (agentId: string) =>
  suggestedQuestionsQuery.useQuery(agentId, {
    staleTime: ({ state }) => getStaleTime(state.data),
    refetchOnWindowFocus: false,
    refetchInterval: ({ state }) => (state.data?.is_syncing ? SYNC_INTERVAL : false),
  });
