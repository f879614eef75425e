/*
 * Opens a stored FAQ for reading or, for those who can manage AI agents, for editing. The loaded
 * pair fills the draft, and saving sends the draft together with the text as it was opened. The
 * view stays open after a save, so both the draft and the opened text move on to what was stored.
 */
import { useRef } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { isHubSourceDeleted } from "@/services/knowledge/hub/hub-sources.delete";
import { questionAnswerQuery, useUpdateQuestionAnswer } from "@/services/knowledge/hub/question-answers";
import { SourceDetails } from "../SourceDetails";
import { TextSourceColumn } from "../TextSourceColumn";
import { QuestionAnswerFields } from "./QuestionAnswerFields";
import { DISCARD_QUESTION_ANSWER, SAVING_QUESTION_ANSWER } from "./question-answer-texts";
import { useQuestionAnswerDraft } from "./use-question-answer-draft";

interface QuestionAnswerModalViewProps {
  id: string;
  /** For a pair that isn't open on a route of its own. */
  onClose?: () => void;
}

export function QuestionAnswerModalView({ id, onClose }: QuestionAnswerModalViewProps) {
  const { data: pair } = questionAnswerQuery.useSuspenseQuery(id);
  const canManage = useCanManageAiAgents();
  // The question's initial value counts on the first render only, so a pair that is loaded again
  // doesn't overwrite what is being typed in it.
  const draft = useQuestionAnswerDraft({ question: pair.name, answer: pair.answer });
  // Kept in a ref because the pair can change with the query, while an update must be compared
  // with what this view has shown.
  const opened = useRef({ question: pair.name, answer: pair.answer });
  const { mutateAsync: update } = useUpdateQuestionAnswer();
  const { run, isPending } = useAsyncAction();
  // A teammate may have changed the text by the time it is opened again.
  useUnmountEffect(() => questionAnswerQuery.remove(id));

  function save() {
    const text = draft.read();
    if (!text) return;
    const send = async () => {
      const { pair: stored } = await update({ data: { source_id: id, ...text }, opened: opened.current });
      // What wasn't sent stays as it was opened: a colleague may have changed it, which the fields don't show.
      const { question, answer } = opened.current;
      // Say "Q1" and "A1" were opened and only the answer was changed to "A2". The question stays
      // "Q1" here even if the stored one is "Q2" by now, and the answer becomes the stored one.
      // Taking "Q2" would make the untouched "Q1" in the field look like an edit at the next save.
      opened.current = {
        question: text.question === question ? question : stored.name,
        answer: text.answer === answer ? answer : stored.answer,
      };
      // Comes after the update, so a failed save keeps the draft changed.
      draft.markSaved(text);
    };
    void run(send, { successMessage: "FAQ saved.", errorMessage: getUnsavedMessage("FAQ", "Couldn't save FAQ.") });
  }

  // Without the right to manage, there is no save button and the fields are read-only. A deleted
  // source reports no changes, since there is nothing left to save them to.
  return (
    <TextSourceColumn
      ariaLabel={pair.name}
      titleNode={
        <Heading as="h1" size="xs">
          FAQ
        </Heading>
      }
      actionsNode={<SourceDetails source={pair} kind="question_answer" />}
      saveButton={
        canManage
          ? {
              label: "Save",
              isSaving: isPending,
              savingText: SAVING_QUESTION_ANSWER,
              problem: draft.problem,
              onClick: save,
            }
          : undefined
      }
      isChanged={draft.isChanged}
      hasChanges={() => !isHubSourceDeleted(id) && draft.hasChanges()}
      discardPrompt={DISCARD_QUESTION_ANSWER}
      onClose={onClose}
    >
      <QuestionAnswerFields draft={draft} initialAnswer={pair.answer} readOnly={!canManage} />
    </TextSourceColumn>
  );
}
