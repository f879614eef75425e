import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { questionQuery } from "./questions.get";
import { questionsClient } from "./questions.instance";
import { invalidateQuestionsLists } from "./questions.list";
import type { KnowledgeGapStatus } from "./questions.types";

interface Variables {
  aiAgentId: string;
  data: { id: string; status: KnowledgeGapStatus };
  opened: KnowledgeGapStatus;
}

/** Skips a knowledge gap, or puts it back among those that need an answer. */
export const useUpdateQuestionStatus = createMutationHook({
  async mutationFn({ data, opened }: Variables) {
    // A colleague may have answered the question since its list was read.
    const { status } = await questionQuery.fetch(data.id);
    guardText(opened, data.status, status, data.id);
    return unwrap(questionsClient().updateStatus(data));
  },
  async onSuccess(question, { aiAgentId }) {
    questionQuery.set(question.id, question);
    await invalidateQuestionsLists(aiAgentId);
  },
});
