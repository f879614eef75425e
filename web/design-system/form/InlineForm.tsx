import type { ComponentProps, ReactNode } from "react";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Form } from "./Form";
import styles from "./InlineForm.module.css";
import type { SubmitWhen } from "./use-schema-form";

interface InlineFormProps extends Pick<ComponentProps<"form">, "id" | "className"> {
  form: { isSaving: boolean; canSubmit: (when: SubmitWhen) => boolean };
  submitLabel: string;
  submitWhen?: SubmitWhen;
  /** Calls the form's `submit`. */
  onSubmit: () => void;
  /** The field has a visible label, which the button is aligned below. */
  hasLabel?: boolean;
  /** One field. */
  children: ReactNode;
}

/** A form of one field, with its submit button beside it. */
export function InlineForm({
  form,
  submitLabel,
  submitWhen = "filled",
  onSubmit,
  hasLabel = false,
  id,
  className,
  children,
}: InlineFormProps) {
  return (
    <Form noValidate id={id} className={className} onSubmit={() => onSubmit()}>
      <div className={classNames(styles.row, hasLabel && styles["row--labelled"])}>
        {children}
        <Button
          kind="primary"
          type="submit"
          className={styles.submit}
          loading={form.isSaving}
          disabled={!form.canSubmit(submitWhen)}
        >
          {submitLabel}
        </Button>
      </div>
    </Form>
  );
}
