import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { questionQuery } from "./questions.get";
import { questionsClient } from "./questions.instance";
import { invalidateQuestionsLists } from "./questions.list";
import type { KnowledgeGapStatus } from "./questions.types";

interface Variables {
  aiAgentId: string;
  data: { id: string; status: KnowledgeGapStatus };
}

/** Skips a knowledge gap, or puts it back among those that need an answer. */
export const useUpdateQuestionStatus = createMutationHook({
  mutationFn: ({ data }: Variables) => unwrap(questionsClient().updateStatus(data)),
  async onSuccess(question, { aiAgentId }) {
    questionQuery.set(question.id, question);
    await invalidateQuestionsLists(aiAgentId);
  },
});
