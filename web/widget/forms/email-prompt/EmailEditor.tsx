/*
 * Fits the e-mail prompt's state to the general `InlineEditField`. The prompt views share it, each
 * passing its own submit handler and, where needed, `frozen`.
 */
import { useLocalize } from "../../store/store-context";
import { useEmailInputProps } from "../fields/TextFields";
import type { EmailPromptState } from "./email-prompt-state";
import { InlineEditField } from "./InlineEditField";

/**
 * What a prompt view receives: the prompt's state plus the texts and mode for showing it.
 */
export interface PromptViewProps extends EmailPromptState {
  label: string;
  shouldRenderMessageOnly: boolean;
}

export function EmailEditor({
  label,
  email,
  typed,
  emailConfirmed,
  active,
  alwaysShowInput,
  currentAgent,
  submitEmail,
  frozen,
}: PromptViewProps & { frozen?: boolean }) {
  const localize = useLocalize();
  // `type` is taken out because `InlineEditField` expects it as `inputType`; the other input props
  // are passed on under their own names.
  const { type, ...inputProps } = useEmailInputProps();
  return (
    <InlineEditField
      name="email"
      value={email}
      typed={typed.email}
      confirmed={emailConfirmed}
      active={active}
      alwaysShowInput={alwaysShowInput}
      frozen={frozen}
      label={label}
      placeholder="Email"
      inputType={type}
      {...inputProps}
      submitLabel={localize("submit_email")}
      editLabel={localize("edit_email")}
      currentAgent={currentAgent}
      onSubmit={submitEmail}
    />
  );
}
