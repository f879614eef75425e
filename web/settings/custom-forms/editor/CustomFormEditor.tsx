/*
 * Edits a new or a stored custom form beside a live preview. The schema form holds the values; the
 * items are bound from it and shared by the builder, the preview, the customer field logic and the
 * publish rule, so all of them work on the same state. A submit validates first, including a look
 * at the other forms' names, then adds the publish status and passes the result to persist. With a
 * status prop the switch saves by itself; without one it is local state that is saved with the
 * form.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import { FieldLabel } from "@/design-system/field/FieldLabel";
import { TextField, useBoundField } from "@/design-system/form/bound-fields";
import { type SchemaForm, useSchemaForm } from "@/design-system/form/use-schema-form";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { removeToast, showToast, type ToastId, updateToast, useToastStore } from "@/design-system/toast/toasts";
import type { ActionMessages } from "@/design-system/toast/use-async-action";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { track } from "@/services/analytics/analytics.instance";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import type { BuilderItem } from "../../form-builder/builder-items";
import { BuilderPreview, useEditedField } from "../../form-builder/ChatFormPreview";
import { FormBuilder } from "../../form-builder/FormBuilder";
import { InPreviewColumn, PreviewPage } from "../../form-builder/PreviewPage";
import type { SwitchControl } from "../../form-builder/ShowInWidgetToggle";
import { REQUIRED_FIELDS_MISSING } from "../../form-builder/validate-item";
import styles from "../CustomForms.module.css";
import { DeletedCustomerFieldTooltip } from "../DeletedCustomerFieldTooltip";
import { FormStatusSwitch } from "../FormStatusSwitch";
import type { CustomFormValues } from "./custom-form-fields";
import { createCustomFormSchema, hasQuestions, saveCustomForm } from "./save-custom-form";
import { useCustomFormCustomerFields } from "./use-custom-form-customer-fields";

/** One toast for all refused saves: while it shows, a later message replaces its text. */
function useValidationToast() {
  const id = useRef<ToastId>(undefined);
  return {
    show(content: ReactNode) {
      // The toast may have gone since it was shown, so its ID counts only while the store still
      // lists it. The store is read at the time of the call, which spares the editor a render for
      // every toast.
      const shown = useToastStore.getState().toasts.find((toast) => toast.id === id.current);
      if (shown) updateToast(shown.id, content);
      else id.current = showToast({ kind: "error", content });
    },
    remove: () => id.current && removeToast(id.current),
  };
}

/** A new form is published as soon as it asks something, unless the user has chosen otherwise. */
function useCustomFormAutoPublish(items: BuilderItem[]) {
  // Undefined means that the user hasn't touched the switch, which counts as on.
  const [choice, setChoice] = useState<boolean>();
  // Without a question the form is off whatever was chosen. With one, no choice gives on, and an
  // explicit false stays off however many questions follow. The choice outlasts the items:
  // removing the last question and adding another brings it back.
  const control: SwitchControl = {
    on: hasQuestions(items) && (choice ?? true),
    isToggling: false,
    onChange: setChoice,
  };
  return { control, forgetChoice: () => setChoice(undefined) };
}

/**
 * Gives undefined if the list can't be loaded, as opposed to [] for no other forms, and doesn't
 * reject, so validation goes on. The form's own name is left out, or saving it unchanged would
 * count as a clash. An ID without a cached record adds no name.
 */
async function listOtherNames(ownId: string | undefined): Promise<string[] | undefined> {
  const ids = await contactForms.list.ensure().catch(() => undefined);
  return ids?.flatMap((id) => (id === ownId ? [] : (contactForms.record.read(id)?.name ?? [])));
}

interface CustomFormEditorProps {
  title: string;
  /** Absent until the form is stored. */
  formId?: string;
  /** From the route's loader, for when the cache has dropped them. */
  customerProperties: CustomerPropertyDefinition[];
  /**
   * Read on the first render only; to load other values, the editor has to be mounted anew.
   */
  initialValues: CustomFormValues;
  /** The status of a stored form, which is saved at once. Without it, the status is saved with the form. */
  status?: SwitchControl;
  successMessage: string;
  errorMessage: ActionMessages["errorMessage"];
  /**
   * Gets the values to store, with the publish status filled in, and those that the form was
   * opened with, so that the two can be compared.
   */
  persist: (values: CustomFormValues, opened: CustomFormValues) => Promise<unknown>;
  onDone?: () => void;
  onCancel?: () => void;
}

export function CustomFormEditor({
  title,
  formId,
  customerProperties,
  initialValues,
  status,
  persist,
  ...submitOptions
}: CustomFormEditorProps) {
  // Keeps the baseline fixed, so that fresh data arriving during editing doesn't replace it.
  const [saved] = useState(initialValues);
  /** From before the first attempt, which may have made the form unnoticed. */
  const namesBeforeCreation = useRef<string[]>(undefined);
  const schema = createCustomFormSchema(async () => {
    if (formId) return listOtherNames(formId);
    // Suppose a first attempt stores "Newsletter" but its answer is lost. A list fetched for the
    // second attempt would contain that very form, and the user's own name would be refused as
    // taken. After a failed load the ref is still undefined, so the next attempt asks again.
    namesBeforeCreation.current ??= await listOtherNames(undefined);
    return namesBeforeCreation.current;
  });
  // With onSubmit, typing doesn't trigger the name lookup before the first attempt to save.
  const form: SchemaForm<CustomFormValues, CustomFormValues> = useSchemaForm({ schema, saved, mode: "onSubmit" });
  const { value: items, onChange: setItems } = useBoundField<CustomFormValues, BuilderItem[]>({
    control: form.control,
    name: "items",
  });
  const properties = customerPropertyDefinitionsQuery.useQuery().data ?? customerProperties;
  // The change is applied to the items as they are when it happens, not to those of this render.
  // Creating a customer field takes time, and edits made meanwhile would otherwise be lost.
  const fields = useCustomFormCustomerFields(properties, items, (change) => setItems(change(form.getValues("items"))));
  const { shownField, onEdit } = useEditedField(fields.definitions);
  const autoPublish = useCustomFormAutoPublish(items);
  // The hook above runs even if a status is given, as hooks can't be conditional; its control is
  // then left unused.
  const publishing = status ?? autoPublish.control;
  const validationToast = useValidationToast();
  // The empty dependency list reports the visit on mount and not on every render.
  useEffect(() => track().customFormSettingsEntryClicked(), []);

  // Runs once the values are valid, so an earlier refusal no longer applies and its toast goes.
  // The switch isn't a field of the form, which is why its state is merged in here.
  function save(values: CustomFormValues, opened: CustomFormValues) {
    validationToast.remove();
    return saveCustomForm({ ...values, isEnabled: publishing.on }, (sent) => persist(sent, opened));
  }

  // Saving is held back while the status is changing or a customer field is still pending, since a
  // temporary ID must not be stored. A refused save shows the items' own message if there is one,
  // else the general one. The switch of a stored form needs any item at all, that of a new form a
  // question, in line with the automatic publishing. Discarding also forgets the user's choice of
  // status.
  return (
    <PreviewPage title={title} back={{ to: SettingsPaths.CUSTOM_FORMS, label: "Back to custom forms" }}>
      <SettingsForm
        {...submitOptions}
        form={form}
        submitLabel={publishing.on ? "Save and publish" : "Save as draft"}
        submitDisabled={publishing.isToggling || fields.hasPendingFields}
        onSubmit={save}
        onInvalid={(errors) => validationToast.show(errors.items?.message ?? REQUIRED_FIELDS_MISSING)}
        onDiscard={autoPublish.forgetChoice}
      >
        <div className={styles.editor}>
          <TextField
            autoFocus={!formId}
            control={form.control}
            name="name"
            labelText="Form name"
            description="Teammates pick the form by this name."
            placeholder="For example, Request a quote"
          />
          <PublishFormControl
            control={publishing}
            disabled={form.isSaving}
            hasItems={status ? items.length > 0 : hasQuestions(items)}
            hasDeletedField={fields.hasDeletedFields}
          />
          <FormBuilder
            definitions={fields.definitions}
            items={items}
            newItemId={fields.newItemId}
            onChange={setItems}
            onEdit={onEdit}
            showErrors={form.formState.errors.items !== undefined}
            getAddMenuOptions={fields.getAddMenuOptions}
            emptyStateDescription="Add the questions that customers will answer in the chat."
          />
        </div>
      </SettingsForm>
      {fields.createFieldModal}
      <InPreviewColumn>
        <BuilderPreview
          definitions={fields.definitions}
          items={items}
          shownField={shownField}
          formId="custom-form"
          widgetFormType="prechat"
          submitLabel="Submit"
        />
      </InPreviewColumn>
    </PreviewPage>
  );
}

interface PublishFormControlProps {
  control: SwitchControl;
  disabled: boolean;
  hasItems: boolean;
  hasDeletedField: boolean;
}

function PublishFormControl({ control, disabled, hasItems, hasDeletedField }: PublishFormControlProps) {
  // Ties the label to the switch, so that a click on the text reaches it and it gets an accessible
  // name.
  const id = useId();
  // A deleted field is named first, even if there are no questions either. With items and no
  // deleted field the result is false, which FormStatusSwitch takes as not blocked.
  const blockedReason = hasDeletedField ? (
    <DeletedCustomerFieldTooltip isPublished={control.on} />
  ) : (
    !hasItems && "Add a question to publish the form."
  );
  return (
    <div className={styles.inline}>
      <FormStatusSwitch {...control} {...{ id, disabled, blockedReason }} />
      <FieldLabel htmlFor={id}>Publish form</FieldLabel>
      <LabelInfoTooltip aria-label="About publishing" content="Teammates can send a published form during a chat." />
    </div>
  );
}
