import { type ReactNode, useLayoutEffect, useRef } from "react";
import type { FieldValues } from "react-hook-form";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { Button } from "../button/Button";
import { useGuardedClose } from "../discard-changes-modal/use-guarded-close";
import { placeCaretAtEnd } from "../focus/focus-move";
import { getTabbable } from "../focus/tabbable";
import { Form } from "../form/Form";
import type { SchemaForm, SubmitOptions, SubmitWhen } from "../form/use-schema-form";
import { Modal, type ModalProps } from "../modal/Modal";
import { ModalPortal } from "../modal/ModalPortal";
import { Text } from "../text/Text";
import styles from "./FormModal.module.css";

interface FormModalProps<Values extends FieldValues, Output>
  extends SubmitOptions<Values, Output>,
    Pick<ModalProps, "size" | "className" | "closeOnOverlayPress" | "data-testid" | "aria-label"> {
  form: SchemaForm<Values, Output>;
  title: ReactNode;
  description?: ReactNode;
  submitLabel: string;
  submitKind?: "primary" | "destructive";
  submitAriaLabel?: string;
  submitWhen?: SubmitWhen;
  /** For a condition that needs no explanation, beyond `submitWhen`. */
  submitDisabled?: boolean;
  /** Disables the submit button, and shows as its tooltip. */
  submitBlockedReason?: ReactNode;
  cancelLabel?: string;
  /** At the start of the footer, such as a "Create another" checkbox that sets `resetAfterSubmit`. */
  footerStart?: ReactNode;
  onClose: () => void;
  /** Called after a success, unless `resetAfterSubmit` keeps the dialog open; `onClose` by default. */
  onDone?: () => void;
  children: ReactNode;
}

const isTextField = (element: HTMLElement) => isTypingTarget(element) && !element.matches("[role=combobox]");

function focusFirstText(fields: HTMLElement | null): void {
  const [first, ...others] = getTabbable(fields).filter(isTextField);
  first?.focus();
  placeCaretAtEnd(first);
  // A text that is alone in its dialog, such as a name, is there to be replaced.
  if (others.length === 0 && first instanceof HTMLInputElement) first.select();
}

/**
 * A form in a dialog. It can't be closed while it is being sent, and stays open with its input after a failure. Only
 * "Cancel" discards changes without asking.
 */
export function FormModal<Values extends FieldValues, Output>({
  form,
  title,
  description,
  size = "small",
  className,
  closeOnOverlayPress = !form.isDirty,
  submitLabel,
  submitKind = "primary",
  submitAriaLabel,
  submitWhen = "always",
  submitDisabled = false,
  submitBlockedReason,
  cancelLabel = "Cancel",
  footerStart,
  onClose,
  onDone = onClose,
  "data-testid": testId,
  "aria-label": ariaLabel,
  children,
  ...submitOptions
}: FormModalProps<Values, Output>) {
  const fieldsRef = useRef<HTMLDivElement>(null);
  const { close, question } = useGuardedClose({ hasChanges: form.isDirty, isSaving: form.isSaving, onClose });

  // Before the dialog takes the focus itself, and unless a field has asked for it.
  useLayoutEffect(() => {
    if (!fieldsRef.current?.contains(document.activeElement)) focusFirstText(fieldsRef.current);
  }, []);

  async function submit(element: HTMLFormElement) {
    if (submitDisabled || submitBlockedReason) return;
    if (!(await form.submit({ ...submitOptions, onRetry: () => element.requestSubmit() }))) return;
    if (submitOptions.resetAfterSubmit) focusFirstText(fieldsRef.current);
    else onDone();
  }

  return (
    <ModalPortal>
      <Modal
        title={title}
        size={size}
        className={className}
        aria-label={ariaLabel}
        data-testid={testId}
        closeOnOverlayPress={closeOnOverlayPress}
        onClose={close}
      >
        <Form noValidate className={styles.form} onSubmit={(event) => submit(event.currentTarget)}>
          <div ref={fieldsRef} className={styles.fields}>
            {description && (
              <Text as="div" className={styles.description}>
                {description}
              </Text>
            )}
            {children}
          </div>
          <div className={styles.footer}>
            {footerStart && (
              <Text as="div" className={styles.start}>
                {footerStart}
              </Text>
            )}
            {/* Blurring a field would show its error and move the button away in the middle of the click. */}
            <Button disabled={form.isSaving} onMouseDown={(event) => event.preventDefault()} onClick={() => onClose()}>
              {cancelLabel}
            </Button>
            <Button
              kind={submitKind}
              type="submit"
              loading={form.isSaving}
              aria-label={submitAriaLabel}
              disabled={submitDisabled || Boolean(submitBlockedReason) || !form.canSubmit(submitWhen)}
              tooltipContent={submitBlockedReason}
            >
              {submitLabel}
            </Button>
          </div>
        </Form>
        {question}
      </Modal>
    </ModalPortal>
  );
}
