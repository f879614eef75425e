import { type ReactNode, useId } from "react";
import type { FieldValues } from "react-hook-form";
import type { Location } from "react-router";
import { CHANGES_WILL_BE_LOST, DiscardChangesModal } from "../discard-changes-modal/DiscardChangesModal";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { Form } from "../form/Form";
import type { SchemaForm, SubmitOptions, SubmitWhen } from "../form/use-schema-form";
import { Heading } from "../heading/Heading";
import { SaveBar } from "../save-bar/SaveBar";
import { Text } from "../text/Text";
import styles from "./SettingsForm.module.css";

interface SettingsFormProps<Values extends FieldValues, Output>
  extends Omit<SubmitOptions<Values, Output>, "resetAfterSubmit"> {
  form: SchemaForm<Values, Output>;
  submitLabel?: string;
  submitWhen?: SubmitWhen;
  /** Holds the save back, such as while another write to the same record runs. */
  submitDisabled?: boolean;
  /** The search parameter that selects the record: changing it leaves the form, too. */
  recordParam?: string;
  /** Called after the user has dropped their changes. */
  onDiscard?: () => void;
  /** Called after Cancel has dropped the changes, for a form that is left then. */
  onCancel?: () => void;
  /** Shows values in place of fields, for a viewer who may not change them. */
  readOnly?: boolean;
  /** Called after a success. Navigate here and not in `onSubmit`, where the changes still count as unsaved. */
  onDone?: () => void;
  children: ReactNode;
}

/** The form of a `Page`: a save bar while there are changes, a question before leaving them, and toasts. */
export function SettingsForm<Values extends FieldValues, Output>({
  form,
  submitLabel,
  submitWhen = "always",
  submitDisabled = false,
  recordParam,
  onDiscard,
  onCancel,
  successMessage = "Changes saved.",
  readOnly = false,
  onDone,
  children,
  ...submitOptions
}: SettingsFormProps<Values, Output>) {
  async function save() {
    if (submitDisabled) return;
    if (form.hasChanges() && (await form.submit({ ...submitOptions, successMessage }))) onDone?.();
  }

  function discard() {
    form.discard();
    onDiscard?.();
  }

  const getRecord = ({ pathname, search }: Location) =>
    `${pathname}?${recordParam && new URLSearchParams(search).get(recordParam)}`;

  return (
    // A read-only form has no controls, so it takes the focus itself and the keyboard can scroll it.
    <Form noValidate tabIndex={readOnly ? 0 : undefined} className={styles.form} onSubmit={save}>
      <FieldContextProvider readOnly={readOnly}>{children}</FieldContextProvider>
      <SaveBar
        isDirty={form.isDirty || form.isSaving}
        isProcessing={form.isSaving}
        disabled={submitDisabled || !form.canSubmit(submitWhen)}
        submitLabel={submitLabel}
        onCancel={() => {
          discard();
          onCancel?.();
        }}
      />
      <DiscardChangesModal
        hasUnsavedChanges={form.isDirty}
        description={CHANGES_WILL_BE_LOST}
        shouldBlockNavigation={({ currentLocation, nextLocation }) =>
          getRecord(currentLocation) !== getRecord(nextLocation) && form.hasChanges()
        }
        onConfirm={discard}
      />
    </Form>
  );
}

interface SettingsSectionProps {
  title: ReactNode;
  description?: ReactNode;
  children: ReactNode;
}

/** Fields that belong together. The heading is beside them on a wide page and above them on a narrow one. */
export function SettingsSection({ title, description, children }: SettingsSectionProps) {
  const id = useId();
  return (
    <section aria-labelledby={id} className={styles.section}>
      <div className={styles.intro}>
        <Heading as="h2" size="xs" id={id}>
          {title}
        </Heading>
        {description && (
          <Text as="div" size="sm" className={styles.description}>
            {description}
          </Text>
        )}
      </div>
      <div className={styles.fields}>{children}</div>
    </section>
  );
}
