/*
 * Shows a rating form as a message of the chat, with questions that appear one after another and
 * are answered in place. `RatingFormMessage` sets up the form and sends its answers on submit.
 * Inside it, `RatingQuestions` reads the current answers, lets `visibleRatingFields` choose the
 * fields and renders them by type. The rating is also sent on its own when it is clicked, while
 * the submit button comes with the comment field once the required questions are answered.
 */
import styled from "@emotion/styled";
import { useId, useLayoutEffect, useRef } from "react";
import { useFormState } from "react-hook-form";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { WidgetActionButton } from "../../elements/buttons";
import type { FormAnswers, WidgetFormField } from "../../store/records.types";
import { useLocalize, useWidgetStore } from "../../store/store-context";
import { CollapsibleMessageRow } from "../CollapsibleMessageRow";
import { FormContainer } from "../FormContainer";
import { RadioGroupField } from "../fields/ChoiceFields";
import { Field, FieldLabel, FieldList } from "../fields/field-parts";
import { TextareaField } from "../fields/TextFields";
import { THUMBS, useRatingField } from "../fields/ThumbRatingField";
import { initialAnswers, isEmptyAnswer, RATE_COMMENT } from "../form-answers";
import { useAnswers } from "../form-state";
import { sendFormAnswers } from "../send-form-answers";
import { visibleRatingFields } from "./rating-fields";

const Buttons = styled.div(({ theme }) => ({
  display: "flex",
  gap: 8,
  "> button": { flex: 1 },
  "> [aria-pressed=true], > [aria-pressed=true]:hover": { background: theme.colors.cta, color: theme.colors.ctaText },
}));

/**
 * Pressing the chosen button again sends the same rating once more and does not clear it, unlike
 * in `ThumbRatingField`.
 */
export function RatingButtonsField({ field: { name, label } }: { field: WidgetFormField }) {
  const localize = useLocalize();
  const labelId = useId();
  const field = useRatingField(name);
  return (
    <Field>
      <FieldLabel id={labelId} label={label} />
      <Buttons role="group" aria-labelledby={labelId}>
        {THUMBS.map(({ rate, Icon, nameKey }) => (
          <WidgetActionButton
            variant="default"
            key={rate}
            aria-label={localize(nameKey)}
            aria-pressed={field.value === rate}
            onClick={() => field.rate(rate)}
          >
            <Icon width={20} height={20} aria-hidden />
            {localize(rate)}
          </WidgetActionButton>
        ))}
      </Buttons>
    </Field>
  );
}

export function RateCommentField({
  field: { name, label },
  showSubmit,
}: {
  field: WidgetFormField;
  showSubmit: boolean;
}) {
  const localize = useLocalize();
  const { mobile } = useWidgetStore().getApplicationState();
  // No control is passed, so this reads the form from the provider around it and the component
  // must be rendered inside one.
  const { isSubmitting } = useFormState();
  return (
    <>
      <TextareaField name={name} label={label} autoFocus={!mobile} />
      {showSubmit && (
        <WidgetActionButton type="submit" pending={isSubmitting}>
          {localize("submit")}
        </WidgetActionButton>
      )}
    </>
  );
}

function RatingQuestions({ fields }: { fields: WidgetFormField[] }) {
  const answers = useAnswers<FormAnswers>();
  const visible = visibleRatingFields(fields, answers);
  // Optional questions do not hold back the submit button. Hidden ones are checked too, so a
  // required question that has not appeared yet and has no answer keeps the button away.
  const isComplete = fields.every(({ name, required }) => !required || !isEmptyAnswer(answers[name]));
  const list = useRef<HTMLDivElement>(null);
  // The effect depends on the number of visible fields, so a newly revealed question is scrolled
  // into view while typing into the comment moves nothing.
  useUpdateEffect(() => void list.current?.lastElementChild?.scrollIntoView({ block: "nearest" }), [visible.size]);

  function renderField(field: WidgetFormField, index: number) {
    // The index keeps the keys distinct if two fields have the same name.
    const key = `${field.name}-${index}`;
    if (field.type === "radio")
      return (
        <RadioGroupField key={key} name={field.name} label={field.label} options={field.options} isCustomFormField />
      );
    if (field.type === "rating") return <RatingButtonsField key={key} field={field} />;
    // A field of another type or name renders nothing, even when its index is visible.
    return field.name === RATE_COMMENT ? <RateCommentField key={key} field={field} showSubmit={isComplete} /> : null;
  }

  return (
    <FieldList ref={list}>{fields.map((field, index) => visible.has(index) && renderField(field, index))}</FieldList>
  );
}

interface RatingFormMessageProps {
  chatId: string;
  eventId: string;
  fields: WidgetFormField[];
  setScrollTargetNode?: (node: HTMLElement) => void;
}

export function RatingFormMessage({ chatId, eventId, fields, setScrollTargetNode }: RatingFormMessageProps) {
  const store = useWidgetStore();
  const row = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, when the ref is already set, so the caller
  // gets the row's node in time to scroll to it.
  useLayoutEffect(() => {
    if (row.current) setScrollTargetNode?.(row.current);
  }, [setScrollTargetNode]);

  // The event's id also names the draft, and it is the id that `isFormHidden` passes to
  // `isFillingIn`. The container's submit button is hidden because `RateCommentField` draws its
  // own.
  return (
    <CollapsibleMessageRow ref={row}>
      <FormContainer<FormAnswers>
        id={eventId}
        draftId={eventId}
        initialValues={initialAnswers(fields)}
        onSubmit={(answers) => sendFormAnswers(store, chatId, eventId, answers)}
        hideSubmitButton
      >
        <RatingQuestions fields={fields} />
      </FormContainer>
    </CollapsibleMessageRow>
  );
}
