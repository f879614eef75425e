import { queryClient } from "@/foundation/query/query-client.instance";
import {
  decisionLogExplanationQuery,
  EXPLANATION_POLLS,
  isExplanationFinal,
} from "@/services/ai-agents/decision-log/decision-log.explain";
import { DecisionLogScope } from "@/services/ai-agents/decision-log/decision-log.types";
import type { PlaygroundAnswer } from "@/stores/automations";

/** Why the agent gave this answer. The explanation is written after the answer, and fetched until it is final. */
export function useAnswerExplanation(agentId: string, { threadId, responseId }: PlaygroundAnswer) {
  const request = {
    agent_id: agentId,
    thread_id: threadId,
    mode: DecisionLogScope.Message,
    response_id: responseId,
  };
  const queryKey = decisionLogExplanationQuery.getKey(request);
  const query = decisionLogExplanationQuery.useQuery(request, {
    refetchInterval: ({ state }) =>
      state.status === "success" &&
      state.data !== undefined &&
      !isExplanationFinal(state.data) &&
      state.dataUpdateCount < EXPLANATION_POLLS.limit &&
      EXPLANATION_POLLS.interval,
  });
  const isIncomplete = query.data !== undefined && !isExplanationFinal(query.data);
  const pollCount = queryClient().getQueryState(queryKey)?.dataUpdateCount ?? 0;
  const isWaitingForData = !query.isError && isIncomplete && pollCount < EXPLANATION_POLLS.limit;
  return {
    ...query,
    isWaitingForData,
    /** Also when the service never finished. */
    hasFailed: !isWaitingForData && (query.isError || isIncomplete),
    /** Begins anew, with as many attempts as before. */
    retry: () => void queryClient().resetQueries({ queryKey, exact: true }),
  };
}
