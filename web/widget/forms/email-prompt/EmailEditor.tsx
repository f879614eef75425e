import { useLocalize } from "../../store/store-context";
import type { EmailPromptState } from "./email-prompt-state";
import { InlineEditField } from "./InlineEditField";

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
      inputType="email"
      autoComplete="email"
      submitLabel={localize("submit_email")}
      editLabel={localize("edit_email")}
      currentAgent={currentAgent}
      onSubmit={submitEmail}
    />
  );
}
