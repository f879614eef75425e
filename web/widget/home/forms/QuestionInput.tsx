/*
 * Turns a question's description into the matching input. QuestionInput switches on the type and
 * passes on the shared props plus what that type needs. The small wrappers above it fix the look
 * and behaviour of email, radio and checkbox questions and are exported for use on their own.
 */
import styled from "@emotion/styled";
import type { FocusEvent } from "react";
import { CheckboxGroupField, type ChoiceFieldProps, RadioGroupField } from "../../forms/fields/ChoiceFields";
import type { FieldProps } from "../../forms/fields/field-parts";
import { TextareaField, TextField } from "../../forms/fields/TextFields";
import type { Localize } from "../../store/texts";
import { AttachmentsQuestion } from "./AttachmentsQuestion";
import { StarRatingQuestion } from "./StarRatingQuestion";
import type { Question } from "./step-form-model";

const RaisedTextField = styled(TextField)({ boxShadow: "0 1px 2px rgba(0, 0, 0, 0.05)" });

export const EmailQuestion = (props: FieldProps) => <RaisedTextField {...props} type="email" autoComplete="email" />;

/**
 * Browsers match :focus-visible on a radio or checkbox for keyboard focus but usually not for a
 * mouse click, so clicking doesn't move the page. With "nearest", an option already in full view
 * stays where it is.
 */
function showOption({ target }: FocusEvent<HTMLInputElement>) {
  if (target.matches(":focus-visible")) target.scrollIntoView({ block: "nearest", behavior: "smooth" });
}

/**
 * The fixed props follow the spread, so a caller can't override them.
 */
export const RadioGroupQuestion = (props: ChoiceFieldProps) => (
  <RadioGroupField {...props} isCustomFormField onOptionFocus={showOption} />
);

export const CheckboxGroupQuestion = (props: ChoiceFieldProps) => (
  <CheckboxGroupField {...props} isCustomFormField onOptionFocus={showOption} />
);

export function QuestionInput({
  type,
  name,
  label,
  required,
  autoComplete,
  options,
  component,
  localize,
}: Question & { localize: Localize }) {
  const props = { name, label, required };
  // There is no default case, so a new question type needs its own case here, or nothing is
  // rendered for it.
  switch (type) {
    // The given node is returned as it is, without name, label or required, and has to bring those
    // itself.
    case "customComponent":
      return component;
    case "text":
      return <RaisedTextField {...props} autoComplete={autoComplete} />;
    case "email":
      return <EmailQuestion {...props} />;
    case "textarea":
      return <TextareaField {...props} />;
    case "radio":
      return <RadioGroupQuestion {...props} options={options} />;
    case "checkbox":
      return <CheckboxGroupQuestion {...props} options={options} />;
    case "rating":
      return <StarRatingQuestion {...props} localize={localize} />;
    case "attachments":
      return <AttachmentsQuestion {...props} localize={localize} />;
  }
}
