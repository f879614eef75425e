import { type ChangeEvent, useRef, useState } from "react";

export interface InlineEditOptions {
  value?: string | null;
  /** What was typed on the last page and not submitted. */
  typed?: string;
  confirmed?: boolean;
  active?: boolean;
  alwaysShowInput?: boolean;
  optional?: boolean;
  skipped?: boolean;
  frozen?: boolean;
  /** Returns the error text. */
  validate?: (text: string) => string | undefined;
  /** A rejection keeps the editor open and shows its message. */
  onSubmit?: (text: string, trigger?: "click-outside") => Promise<void>;
  /** With an agent in the chat an unchanged value is sent again, so that the agent gets it. */
  currentAgent?: string | null;
}

export function useInlineEdit(options: InlineEditOptions) {
  const {
    value,
    confirmed = true,
    active = false,
    alwaysShowInput,
    optional,
    frozen,
    validate,
    currentAgent,
  } = options;
  const formRef = useRef<HTMLFormElement>(null);
  const [isEditing, setIsEditing] = useState(!value || !confirmed);
  const [inputValue, setInputValue] = useState(options.typed ?? value ?? "");
  const [isSkipped, setIsSkipped] = useState(options.skipped ?? false);
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [error, setError] = useState<string>();

  const isOpen = !isSkipped && (!value || !confirmed || (active && isEditing));
  const showInput = alwaysShowInput || (frozen ? !value : isOpen);
  const isLeftEmpty = optional && inputValue.trim() === "";

  async function submit(trigger?: "click-outside") {
    if (frozen || isSubmitting) return;
    const text = inputValue.trim();
    const isDone = !alwaysShowInput && !currentAgent && confirmed && text === value;
    if (isDone) return setIsEditing(false);

    const problem = isLeftEmpty ? undefined : validate?.(text);
    setError(problem || undefined);
    if (problem) return;
    if (isLeftEmpty) setIsSkipped(true);

    setIsSubmitting(true);
    try {
      await options.onSubmit?.(text, trigger);
      setIsEditing(false);
    } catch (failure) {
      setIsSkipped(false);
      setError(failure instanceof Error ? failure.message : undefined);
    } finally {
      setIsSubmitting(false);
    }
  }

  return {
    formRef,
    inputValue,
    showInput,
    value,
    active,
    error,
    isSubmitting,
    clearError: () => setError(undefined),
    onInputChange({ target }: ChangeEvent<HTMLInputElement>) {
      setInputValue(target.value);
      setError(undefined);
    },
    onSubmit: () => void submit(),
    onEditButtonClick() {
      if (frozen) return;
      setIsEditing(true);
      setIsSkipped(false);
      setError(undefined);
      setInputValue(value ?? "");
    },
    onClickOutside() {
      // While a submit is on its way the value only looks confirmed, and its failure needs the editor.
      if (frozen || !showInput || isSubmitting) return;
      if (confirmed && value) setIsEditing(false);
      else if (isLeftEmpty) void submit("click-outside");
    },
  };
}
