/*
 * Lays out the question and the answer of a draft for both the new and the existing FAQ. The
 * question is a controlled input, while the editor takes its content once as a starting value and
 * reports edits back to the draft.
 */
import { useState } from "react";
import { ArticleEditor } from "@/composer/article/ArticleEditor";
import type { ArticleToolbarOption } from "@/composer/article/ArticleToolbar";
import { FieldLabel } from "@/design-system/field/FieldLabel";
import { Flex } from "@/design-system/flex/Flex";
import { Input } from "@/design-system/input/Input";
import { ANSWER_LENGTH } from "./question-answer-texts";
import type { useQuestionAnswerDraft } from "./use-question-answer-draft";

interface QuestionAnswerFieldsProps {
  draft: ReturnType<typeof useQuestionAnswerDraft>;
  /**
   * Should be the answer that the draft began with, since the draft itself isn't written into the
   * editor.
   */
  initialAnswer?: string;
  readOnly?: boolean;
}

const ANSWER_TOOLBAR: readonly ArticleToolbarOption[] = ["block-type", "bold", "italic", "link"];

export function QuestionAnswerFields({ draft, initialAnswer, readOnly = false }: QuestionAnswerFieldsProps) {
  // Decided once, on the first render. Computed anew each time, it would turn false with the first
  // typed character and change which field asks for the focus. An empty question gets the focus;
  // otherwise the answer does, unless it is read-only.
  const [isNew] = useState(!draft.question);
  return (
    <>
      <Input
        labelText="Question"
        placeholder="Enter what a customer would ask"
        autoFocus={isNew}
        readOnly={readOnly}
        value={draft.question}
        onChange={({ target }) => draft.setQuestion(target.value)}
      />
      <Flex direction="column" alignItems="stretch" gap="var(--spacing-2)">
        <FieldLabel>Answer</FieldLabel>
        <ArticleEditor
          withBorder
          flattenHeadings
          initialContent={initialAnswer}
          readOnly={readOnly}
          autoFocus={!isNew && !readOnly}
          placeholder="Enter what you'd send to a customer"
          toolbarOptions={ANSWER_TOOLBAR}
          maxCharacters={ANSWER_LENGTH.max}
          characterCountThreshold={ANSWER_LENGTH.warning}
          onChange={draft.answer.handleChange}
        />
      </Flex>
    </>
  );
}
