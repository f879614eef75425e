/*
 * Shows the form for a new FAQ and saves it. The draft holds what is typed, and saving reads it,
 * creates the source, gives it to the agent and marks the draft as saved, in that order. The view
 * then leaves for the knowledge root, unless there are newer changes.
 */
import { Heading } from "@/design-system/heading/Heading";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useAddQuestionAnswer, useUpdateQuestionAnswer } from "@/services/knowledge/hub/question-answers";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { useAddWrittenSource } from "../../sources/add/use-add-written-source";
import { TextSourceColumn } from "../TextSourceColumn";
import { QuestionAnswerFields } from "./QuestionAnswerFields";
import { DISCARD_QUESTION_ANSWER, SAVING_QUESTION_ANSWER } from "./question-answer-texts";
import { useQuestionAnswerDraft } from "./use-question-answer-draft";

/** Writes a question with its answer for the AI agent of the route. */
export function NewQuestionAnswerView() {
  const { agentId = "", navigateToKnowledgeRoot } = useKnowledgePage();
  const draft = useQuestionAnswerDraft({ question: "", answer: "" });
  const { mutateAsync: create } = useAddQuestionAnswer();
  const { mutateAsync: update } = useUpdateQuestionAnswer();
  // Needs both calls because a save can fail after the source was created. The next attempt then
  // goes on with that source, and updates it if the text has changed, instead of creating a second
  // one.
  const add = useAddWrittenSource<{ question: string; answer: string }>({
    agentId,
    create: (text) => create({ data: { ...text, question_id: null, agent_id: agentId } }),
    update: (id, text) => update({ data: { source_id: id, ...text } }),
  });
  const { run, isPending } = useAsyncAction();

  async function save() {
    const text = draft.read();
    // Nothing is sent while the question or the answer has a problem.
    if (!text) return;
    const send = async () => {
      await add(text);
      // Runs only after the source is created and assigned, so a failed save still counts as
      // unsaved. It belongs to the draft of the render in which saving began, so later typing
      // remains a change.
      draft.markSaved(text);
    };
    const isDone = await run(send, { successMessage: "FAQ added.", errorMessage: "Couldn't add source" });
    // What was typed meanwhile isn't saved yet.
    if (isDone && !draft.hasChanges()) void navigateToKnowledgeRoot();
  }

  return (
    <TextSourceColumn
      ariaLabel="New FAQ"
      titleNode={
        <Heading as="h1" size="xs">
          New FAQ
        </Heading>
      }
      saveButton={{
        label: "Save",
        isSaving: isPending,
        savingText: SAVING_QUESTION_ANSWER,
        problem: draft.problem,
        onClick: () => void save(),
      }}
      isChanged={draft.isChanged}
      hasChanges={draft.hasChanges}
      discardPrompt={DISCARD_QUESTION_ANSWER}
    >
      <QuestionAnswerFields draft={draft} />
    </TextSourceColumn>
  );
}
