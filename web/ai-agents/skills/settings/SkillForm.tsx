import { type MouseEvent, type ReactNode, useEffect, useId } from "react";
import type { FieldPathByValue } from "react-hook-form";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { FieldLabel } from "@/design-system/field/FieldLabel";
import { useBoundField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { isContainerClick } from "@/design-system/interaction/use-interactive";
import { Switch } from "@/design-system/switch/Switch";
import type { AiAgentSkill } from "@/services/ai-agents/ai-agents.types";
import styles from "./SkillForm.module.css";

/** What the form of every skill holds. */
export interface SkillValues {
  enabled: boolean;
}

interface SkillFormState<Save> {
  /** The viewer may only read. */
  disabled: boolean;
  isPending: boolean;
  onSave: Save;
  onClose: () => void;
  /** A dialog also holds the skill's own switch, which stands beside the form elsewhere. */
  isDialog?: boolean;
  onDirtyChange?: (isDirty: boolean) => void;
}

/** A skill as the service stores it. */
type SkillContent = Omit<AiAgentSkill, "slug">;

/** What the form of one skill takes. `onSave` also receives what the form has started with. */
export interface SkillSettingsProps extends SkillFormState<(edited: SkillContent, opened: SkillContent) => void> {
  skill: AiAgentSkill;
}

interface SkillFormProps<Values extends SkillValues, Output>
  extends SkillFormState<(values: Output, opened: Values) => void> {
  form: SchemaForm<Values, Output>;
  children: ReactNode;
}

/** The settings of a skill with their buttons. The caller closes the form after a successful save. */
export function SkillForm<Values extends SkillValues, Output>({
  form,
  disabled,
  isPending,
  onSave,
  onClose,
  isDialog = false,
  onDirtyChange,
  children,
}: SkillFormProps<Values, Output>) {
  const { isDirty } = form;
  useEffect(() => onDirtyChange?.(isDirty), [isDirty, onDirtyChange]);
  const canSave = !disabled && !isPending && form.canSubmit("valid-and-changed");
  return (
    <Form
      noValidate
      className={classNames(styles.form, isDialog && styles["form--dialog"])}
      onSubmit={() => canSave && form.handleSubmit((values) => onSave(values, form.getOpened()))()}
    >
      {isDialog && <SkillActiveField form={form} disabled={disabled || isPending} />}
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

/** Presses the option in the row, which then also has the focus. */
function pressOption(event: MouseEvent<HTMLElement>): void {
  if (!isContainerClick(event)) return;
  const option = event.currentTarget.querySelector("input");
  option?.focus();
  option?.click();
}

/** A row whose whole area toggles the option in it. */
export const OptionRow = ({ disabled, children }: { disabled: boolean; children: ReactNode }) => (
  // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the option in it is the control.
  <div className={classNames(styles.option, !disabled && styles["option--clickable"])} onClick={pressOption}>
    {children}
  </div>
);

interface SkillActiveRowProps {
  isOn: boolean;
  disabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/** The switch of a skill among its settings. */
export function SkillActiveRow({ isOn, disabled = false, onChange }: SkillActiveRowProps) {
  const id = useId();
  return (
    <OptionRow disabled={disabled}>
      <div className={styles.active}>
        <FieldLabel htmlFor={id}>Skill active</FieldLabel>
        <Switch id={id} on={isOn} disabled={disabled} onChange={onChange} />
      </div>
    </OptionRow>
  );
}

interface SkillActiveFieldProps<Values extends SkillValues, Output> {
  form: SchemaForm<Values, Output>;
  disabled?: boolean;
}

export function SkillActiveField<Values extends SkillValues, Output>({
  form,
  disabled,
}: SkillActiveFieldProps<Values, Output>) {
  const { value, onChange } = useBoundField<Values, boolean>({
    control: form.control,
    name: "enabled" as FieldPathByValue<Values, boolean>,
  });
  return <SkillActiveRow isOn={value} disabled={disabled} onChange={onChange} />;
}
