/*
 * Saves an answer for a question, either as a new source or into the one that already answers it.
 * `save` runs `send` as an action with toasts; `send` adds the source and then refreshes the
 * agent's question lists. Before creating, the hook fetches the question again, since its status
 * may have changed after the list was read.
 */
import { useParams } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { isNotFound } from "@/foundation/http/api-error";
import {
  questionAnswerByQuestionIdQuery,
  useAddQuestionAnswer,
  useUpdateQuestionAnswer,
} from "@/services/knowledge/hub/question-answers";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { questionQuery } from "@/services/knowledge/questions/questions.get";
import { invalidateQuestionsLists } from "@/services/knowledge/questions/questions.list";
import { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { useAddWrittenSource } from "../sources/add/use-add-written-source";

/** The source with which a colleague has answered a question since its list was read. */
async function findAnswer(questionId: string): Promise<string | undefined> {
  const { status } = await questionQuery.fetch(questionId);
  if (status !== KnowledgeGapStatus.ANSWERED) return undefined;
  // An answered question whose source isn't found counts as unanswered, so a new source is
  // created. Other errors are passed on and fail the save, rather than risk a duplicate.
  return questionAnswerByQuestionIdQuery.fetch(questionId).catch((error) => {
    if (isNotFound(error)) return undefined;
    throw error;
  });
}

/** Closes a knowledge gap of the route's AI agent with an answer. `save` resolves to whether it succeeded. */
export function useSaveQuestionAnswer({ item }: { item: KnowledgeGapQuestion }) {
  const { agentId = "" } = useParams();
  const { mutateAsync: create } = useAddQuestionAnswer();
  const { mutateAsync: update } = useUpdateQuestionAnswer();
  const add = useAddWrittenSource<string>({
    agentId,
    async create(answer) {
      const id = await findAnswer(item.id);
      if (!id)
        return create({ data: { question: item.main_question, answer, question_id: item.id, agent_id: agentId } });
      // Unlike the update below, this one also states which answer the editor was opened with, so
      // a colleague's differing text comes up as a conflict before it is replaced.
      await update({ data: { source_id: id, answer }, opened: { answer: "" } });
      return { id, isShared: true };
    },
    update: (source_id, answer) => update({ data: { source_id, answer } }),
  });
  const { run, isPending } = useAsyncAction();

  async function send(answer: string) {
    // Thrown inside the action, so a missing agent is reported like any other failed save.
    if (!agentId) throw new Error("An answer needs an AI agent");
    await add(answer);
    // Runs after the source was added; a failed save leaves the lists as they are.
    await invalidateQuestionsLists(agentId);
  }

  const save = (answer: string): Promise<boolean> =>
    run(() => send(answer), { successMessage: "Answer saved.", errorMessage: "Failed to save answer" });
  return { save, isSaving: isPending };
}
