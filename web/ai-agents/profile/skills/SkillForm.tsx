import type { ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Form } from "@/design-system/form/Form";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { isContainerClick } from "@/design-system/interaction/use-interactive";
import type { AiAgentSkill } from "@/services/ai-agents/ai-agents.types";
import styles from "./SkillForm.module.css";

interface SkillFormState<Output> {
  /** The viewer may only read. */
  disabled: boolean;
  isPending: boolean;
  onSave: (values: Output) => void;
  onClose: () => void;
}

/** What the form of one skill takes. `onSave` receives the settings as the service stores them. */
export interface SkillSettingsProps extends SkillFormState<Record<string, unknown>> {
  skill: AiAgentSkill;
}

interface SkillFormProps<Values extends FieldValues, Output> extends SkillFormState<Output> {
  form: SchemaForm<Values, Output>;
  children: ReactNode;
}

/** The settings of a skill with their buttons. The caller closes the form after a successful save. */
export function SkillForm<Values extends FieldValues, Output>({
  form,
  disabled,
  isPending,
  onSave,
  onClose,
  children,
}: SkillFormProps<Values, Output>) {
  const canSave = !disabled && !isPending && form.canSubmit("valid-and-changed");
  return (
    <Form noValidate className={styles.form} onSubmit={() => canSave && form.handleSubmit(onSave)()}>
      {children}
      <div className={styles.footer}>
        <Button disabled={isPending} onClick={onClose}>
          Cancel
        </Button>
        <Button kind="primary" type="submit" loading={isPending} disabled={!canSave && !isPending}>
          Save changes
        </Button>
      </div>
    </Form>
  );
}

interface OptionRowProps {
  disabled: boolean;
  onToggle: () => void;
  children: ReactNode;
}

/** A row whose whole area toggles the option in it. */
export const OptionRow = ({ disabled, onToggle, children }: OptionRowProps) => (
  // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the option in it is the control.
  <div
    className={classNames(styles.option, !disabled && styles["option--clickable"])}
    onClick={(event) => !disabled && isContainerClick(event) && onToggle()}
  >
    {children}
  </div>
);
