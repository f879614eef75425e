import { useParams } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useAddQuestionAnswer, useUpdateQuestionAnswer } from "@/services/knowledge/hub/question-answers";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { invalidateQuestionsLists } from "@/services/knowledge/questions/questions.list";
import { useAddWrittenSource } from "../sources/add/use-add-written-source";

/** Closes a knowledge gap of the route's AI agent with an answer. `save` resolves to whether it succeeded. */
export function useSaveQuestionAnswer({ item }: { item: KnowledgeGapQuestion }) {
  const { agentId = "" } = useParams();
  const { mutateAsync: create } = useAddQuestionAnswer();
  const { mutateAsync: update } = useUpdateQuestionAnswer();
  const add = useAddWrittenSource<string>({
    agentId,
    create: (answer) =>
      create({ data: { question: item.main_question, answer, question_id: item.id, agent_id: agentId } }),
    update: (source_id, answer) => update({ data: { source_id, answer } }),
  });
  const { run, isPending } = useAsyncAction();

  async function send(answer: string) {
    if (!agentId) throw new Error("An answer needs an AI agent");
    await add(answer);
    await invalidateQuestionsLists(agentId);
  }

  const save = (answer: string): Promise<boolean> =>
    run(() => send(answer), { successMessage: "Answer saved.", errorMessage: "Failed to save answer" });
  return { save, isSaving: isPending };
}
