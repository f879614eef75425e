/*
 * Loads the saved answer of a question and lets those who may manage agents edit it. The
 * question's id leads to a source id, and that leads to the question and answer pair. If either
 * query fails, the boundary shows the topic panel instead. Saving sends the new answer along with
 * the one that the editor started from, and a successful save closes the panel.
 */
import { useRef } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import {
  questionAnswerByQuestionIdQuery,
  questionAnswerQuery,
  useUpdateQuestionAnswer,
} from "@/services/knowledge/hub/question-answers";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { QuestionAnswerEditor } from "./QuestionAnswerEditor";
import { TopicDetailsPanel } from "./QuestionDetailsPanel";

interface AnsweredQuestionPanelProps {
  item: KnowledgeGapQuestion;
  onClose: () => void;
}

/** The answer that closed a knowledge gap. Without one, such as after its source was deleted, the topic itself. */
export const AnsweredQuestionPanel = (props: AnsweredQuestionPanelProps) => (
  <ContentBoundary fallback={<TopicDetailsPanel {...props} />} onError={() => {}}>
    <SavedAnswer {...props} />
  </ContentBoundary>
);

function SavedAnswer({ item, onClose }: AnsweredQuestionPanelProps) {
  // Has to come first, because the next query takes its result. The two requests therefore run one
  // after the other.
  const { data: sourceId } = questionAnswerByQuestionIdQuery.useSuspenseQuery(item.id);
  const { data: pair } = questionAnswerQuery.useSuspenseQuery(sourceId);
  // Holds the answer as it was when the panel mounted, even if the cached pair changes later. The
  // tab gives the panel the question's id as its key, so another question starts with a fresh
  // value.
  const opened = useRef(pair.answer);
  const canManage = useCanManageAiAgents();
  const { mutateAsync: update } = useUpdateQuestionAnswer();
  const { run, isPending } = useAsyncAction();
  // A teammate may have changed the answer by the time it is opened again.
  useUnmountEffect(() => questionAnswerQuery.remove(sourceId));

  // Throws when the update fails, in which case the starting answer stays as it was and a second
  // try sends the same one.
  async function send(answer: string) {
    const { pair: stored } = await update({
      data: { source_id: sourceId, answer },
      opened: { answer: opened.current },
    });
    // The stored answer becomes the new starting point, so a further save from this panel isn't
    // compared with an outdated text.
    opened.current = stored.answer;
  }

  return (
    <QuestionAnswerEditor
      item={item}
      heading="Answer"
      answer={pair.answer}
      readOnly={!canManage}
      isSaving={isPending}
      onSave={(answer) =>
        run(() => send(answer), {
          successMessage: "Answer saved.",
          errorMessage: getUnsavedMessage("answer", "Failed to save answer"),
        })
      }
      onSaved={onClose}
      onClose={onClose}
    />
  );
}
