import styled from "@emotion/styled";
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { FormProvider } from "react-hook-form";
import { WidgetActionButton } from "../elements/buttons";
import { useLocalize, useWidgetStore } from "../store/store-context";
import { FieldError, keepFocus } from "./fields/field-parts";
import type { FormErrors } from "./form-answers";
import { useWidgetForm } from "./form-state";

const Form = styled.form({ display: "flex", flexDirection: "column", gap: 14, margin: 0, textAlign: "start" });

/** Passes over the calling code, which is filled in and comes before the number. */
const FIELDS = 'input:not([autocomplete="tel-country-code"]), textarea, select';

export function focusFirstField(container: Element | null) {
  container?.querySelector<HTMLElement>(FIELDS)?.focus({ preventScroll: true });
}

interface FormContainerProps<Answers> {
  id: string;
  initialValues?: Answers;
  validate?: (answers: Answers) => FormErrors;
  /** When it rejects, the form keeps its answers and says that the connection was lost. */
  onSubmit: (answers: Answers) => unknown;
  onChange?: (answers: Answers) => void;
  submitLabel?: string;
  disabled?: boolean;
  hideSubmitButton?: boolean;
  /** Stands below the form's notice, for a form with buttons of its own. */
  footer?: ReactNode;
  children: ReactNode;
}

export function FormContainer<Answers extends Record<string, unknown>>({
  id,
  onSubmit,
  submitLabel,
  disabled,
  hideSubmitButton = false,
  footer,
  children,
  ...options
}: FormContainerProps<Answers>) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const element = useRef<HTMLFormElement>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const { form, handleSubmit, isSubmitting } = useWidgetForm<Answers>({
    ...options,
    async onSubmit(answers) {
      setHasFailed(false);
      try {
        await onSubmit(answers);
      } catch {
        setHasFailed(true);
      }
    },
  });

  useLayoutEffect(() => {
    const { isPreview, mobile } = store.getApplicationState();
    const { activeElement } = element.current?.ownerDocument ?? document;
    // A form that arrives during the chat must not take the keys from a message being typed, nor from the host page.
    const isTyping = activeElement instanceof HTMLTextAreaElement && activeElement.value !== "";
    if (!isPreview && !mobile && !isTyping && document.hasFocus()) focusFirstField(element.current);
  }, [store]);

  return (
    <FormProvider {...form}>
      <Form ref={element} name={`form_${id}`} onSubmit={handleSubmit}>
        {children}
        <FieldError>{hasFailed ? localize("lost_connection") : undefined}</FieldError>
        {footer}
        {!hideSubmitButton && (
          <WidgetActionButton type="submit" disabled={disabled} pending={isSubmitting} onMouseDown={keepFocus}>
            {submitLabel}
          </WidgetActionButton>
        )}
      </Form>
    </FormProvider>
  );
}
