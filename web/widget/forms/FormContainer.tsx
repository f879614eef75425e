import styled from "@emotion/styled";
import { isEqual } from "es-toolkit";
import { type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { FormProvider } from "react-hook-form";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { WidgetActionButton } from "../elements/buttons";
import type { FormDraft } from "../store/application.types";
import { discardFormDraft, getFormDraft, saveFormDraft } from "../store/drafts";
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
  /** Under which the store keeps the answers until they are sent, also for the next page. */
  draftId?: string;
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
  draftId,
  onSubmit,
  initialValues,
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
  const getDraft = () => (draftId === undefined ? undefined : getFormDraft(store, draftId));
  const getKeptAnswers = () => ({ ...initialValues, ...getDraft()?.answers }) as Answers;
  const { form, handleSubmit, isSubmitting } = useWidgetForm<Answers>({
    ...options,
    initialValues: getKeptAnswers(),
    onChange(answers) {
      options.onChange?.(answers);
      if (draftId && (getDraft() || !isEqual(answers, initialValues)))
        saveFormDraft(store, draftId, { answers } as Partial<FormDraft>);
    },
    async onSubmit(answers) {
      setHasFailed(false);
      try {
        await onSubmit(answers);
        if (isFocusFree()) store.emit("focus_message_box");
      } catch {
        setHasFailed(true);
      }
    },
  });

  useLayoutEffect(() => {
    const { isPreview, mobile } = store.getApplicationState();
    const { activeElement } = element.current?.ownerDocument ?? document;
    // A form that arrives by itself must not take the keys from the field that somebody is in, nor from the host page.
    const isTyping = isTypingTarget(activeElement);
    if (!isPreview && !mobile && !isTyping && document.hasFocus()) focusFirstField(element.current);
  }, [store]);

  /** A form that is left as it was found is given up. When the whole page loses the focus, the field keeps it. */
  function giveUp({ currentTarget, relatedTarget }: FocusEvent) {
    const isLeft = !currentTarget.contains(relatedTarget) && !currentTarget.contains(document.activeElement);
    // The draft may be that of another tab, in which the same form is being filled in.
    if (draftId && isLeft && isEqual(getKeptAnswers(), initialValues)) discardFormDraft(store, draftId);
  }

  return (
    <FormProvider {...form}>
      <Form ref={element} name={`form_${id}`} onSubmit={handleSubmit} onBlur={giveUp}>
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
