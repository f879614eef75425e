/*
 * Shows the form of a chat event one step at a time and sends the answers from the last step. One
 * form container spans the steps, so they share a single set of answers. A submit validates the
 * fields of the current step, then either moves forward or sends the answers for the whole form.
 * The step index is also saved in the draft under the event's id, so a form that mounts again
 * opens where it was left.
 */
import { useMemo, useRef, useState } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { getFormDraft, saveFormDraft } from "../../store/drafts";
import type { FormAnswers, WidgetFormField } from "../../store/records.types";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { TextKey } from "../../store/texts";
import { FormContainer, focusFirstField } from "../FormContainer";
import { ChatFormField } from "../fields/ChatFormField";
import { FieldList } from "../fields/field-parts";
import { initialAnswers, isFieldShown, submittedAnswers, validateFields } from "../form-answers";
import { useAnswers } from "../form-state";
import { sendFormAnswers } from "../send-form-answers";
import { FormStepNavigation } from "./FormStepNavigation";
import { StepErrorReveal } from "./StepErrorReveal";
import { splitFormIntoSteps } from "./split-form-into-steps";

/**
 * Form types without an entry here get the "submit" text.
 */
const SUBMIT_LABELS: Record<string, TextKey> = { prechat: "prechat_submit_label", ticket: "offline_form_submit_label" };

/**
 * Filters with the current answers, so a field can come and go while another one is being filled
 * in.
 */
function ShownFields({ fields, isCustomForm }: { fields: WidgetFormField[]; isCustomForm: boolean }) {
  const answers = useAnswers<FormAnswers>();
  return fields
    .filter((field) => isFieldShown(field, answers))
    .map((field) => (
      <ChatFormField key={`${field.type}-${field.name}`} field={field} isCustomFormField={isCustomForm} />
    ));
}

interface SteppedChatFormProps {
  chatId: string;
  id: string;
  formId: string;
  formType: string;
  fields: WidgetFormField[];
}

export function SteppedChatForm({ chatId, id, formId, formType, fields }: SteppedChatFormProps) {
  const store = useWidgetStore();
  const previewField = useWidgetSelector((current) => current.getApplicationState("previewFormField"));
  const localize = useLocalize();
  const steps = useMemo(() => splitFormIntoSteps(fields), [fields]);
  const [chosenIndex, setChosenIndex] = useState(() => getFormDraft(store, id)?.stepIndex ?? 0);
  const stepElement = useRef<HTMLDivElement>(null);

  // This is -1 unless a step holds the preview field, and a match outranks the chosen step.
  // Otherwise the chosen index is clamped: 3 with two steps left gives 1, and a form without steps
  // gives 0.
  const previewIndex = steps.findIndex((step) => step.some(({ name }) => name === previewField));
  // A preview's form loses steps while it is being edited.
  const stepIndex = previewIndex >= 0 ? previewIndex : Math.max(0, Math.min(chosenIndex, steps.length - 1));
  const stepFields = steps[stepIndex] ?? [];
  // Without steps this compares 0 with -1, so an empty form counts as being on its last step.
  const isLastStep = stepIndex >= steps.length - 1;

  // The preview field has to be cleared first, because it outranks the chosen index and would hold
  // the form on its own step.
  function moveTo(index: number) {
    if (previewField) store.setApplicationState({ previewFormField: undefined });
    setChosenIndex(index);
    saveFormDraft(store, id, { stepIndex: index });
  }

  // Depends on the chosen index rather than the shown one, so a step change caused by the preview
  // does not move the focus.
  useUpdateEffect(() => {
    focusFirstField(stepElement.current);
    stepElement.current?.closest("form")?.scrollIntoView({ block: "nearest" });
  }, [chosenIndex]);

  return (
    <FormContainer<FormAnswers>
      id={formId}
      draftId={id}
      initialValues={initialAnswers(fields)}
      validate={(answers) => validateFields(stepFields, answers, localize)}
      onSubmit={(answers) =>
        isLastStep ? sendFormAnswers(store, chatId, id, submittedAnswers(fields, answers)) : moveTo(stepIndex + 1)
      }
      hideSubmitButton
      footer={
        <FormStepNavigation
          stepIndex={stepIndex}
          totalSteps={steps.length}
          isLastStep={isLastStep}
          onMoveToPreviousStep={() => moveTo(stepIndex - 1)}
          localize={localize}
          submitLabel={localize(SUBMIT_LABELS[formType] ?? "submit")}
        />
      }
    >
      <FieldList ref={stepElement}>
        <ShownFields fields={stepFields} isCustomForm={formType === "custom_form"} />
      </FieldList>
      <StepErrorReveal stepIndex={stepIndex} stepFields={stepFields} getStepNode={() => stepElement.current} />
    </FormContainer>
  );
}
