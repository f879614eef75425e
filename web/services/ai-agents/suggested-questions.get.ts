import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";
import type { SuggestedQuestions } from "./ai-agents.types";

/** What customers are likely to ask, from what the agent knows. Generating them takes a while. */
export const suggestedQuestionsQuery = createEntityQuery<SuggestedQuestions>({
  getKey: (agentId) => aiAgentsKeys.generateKnowledgeQuestions({ agent_id: agentId ?? "" }),
  fetch: (agentId) => unwrap(aiAgentsClient().generateKnowledgeQuestions({ agent_id: agentId })),
});
