/*
 * Shows the custom forms as a table sorted by name, where each row can be published, edited,
 * duplicated or deleted. The table component joins every form with the loaded customer fields and
 * its callbacks into one row object, and the constant columns draw their cells from that object
 * alone. Editing navigates away, duplicating and publishing act at once, and deleting first sets
 * the state that opens a confirmation.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { track } from "@/services/analytics/analytics.instance";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import type { ContactForm, NewContactForm } from "@/services/fernholt/contact-forms/contact-forms.types";
import { deleteContactForm, useCreateContactForm } from "@/services/fernholt/contact-forms/contact-forms.update";
import {
  CUSTOM_FORM_VERSION,
  countFormFields,
  hasDeletedCustomerField,
} from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { customFormSettingsToElements } from "@/services/fernholt/contact-forms/form-elements";
import styles from "./CustomForms.module.css";
import { DeletedCustomerFieldTooltip } from "./DeletedCustomerFieldTooltip";
import { FormStatusSwitch, useFormStatus } from "./FormStatusSwitch";

interface FormRow {
  form: ContactForm;
  /** Undefined until the customer fields are loaded. */
  hasDeletedField: boolean | undefined;
  /**
   * Shared by the row click and the menu's Edit, so both are tracked and lead to the same page.
   */
  onEdit: () => void;
  onDelete: () => void;
}

/**
 * A component and not a plain render function, because useFormStatus is a hook. While
 * hasDeletedField is undefined the switch is disabled, as it isn't known yet whether the form may
 * be published; true locks it with an explanation, and false leaves it usable.
 */
function StatusCell({ form, hasDeletedField }: FormRow) {
  const status = useFormStatus(form);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps the switch's clicks from the row.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div className={styles.inline} onClick={(event) => event.stopPropagation()}>
      <FormStatusSwitch
        {...status}
        ariaLabel={`Publish ${form.name}`}
        disabled={hasDeletedField === undefined}
        blockedReason={hasDeletedField && <DeletedCustomerFieldTooltip isPublished={status.on} />}
      />
      {status.on ? "Published" : "Draft"}
    </div>
  );
}

/**
 * A copy starts as a draft without group IDs, whatever the original had. The version is left out
 * if the original has none, stays 1 if it is 1, and otherwise becomes CUSTOM_FORM_VERSION, so a
 * form of version 2 is copied as the current one.
 */
const toCopy = ({ name, teamID, settings, version }: ContactForm): NewContactForm => ({
  name: `Copy of ${name}`,
  teamID,
  qtroGroupIDs: [],
  visible: false,
  settings,
  ...(version !== undefined && { version: version === 1 ? 1 : CUSTOM_FORM_VERSION }),
});

function ActionsCell({ form, onEdit, onDelete }: FormRow) {
  const { mutateAsync: create } = useCreateContactForm();
  const { run } = useAsyncAction();
  // The copy is made from the form in this row's props, and the user stays on the list.
  const duplicate = () =>
    run(() => create({ create: toCopy(form) }), {
      successMessage: "Form duplicated.",
      errorMessage: "Couldn't duplicate the form.",
    });
  return (
    <RowMenu
      subject={form.name}
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: onEdit },
        { key: "duplicate", label: "Duplicate", icon: ContentCopy, onClick: duplicate },
        { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: onDelete },
      ]}
    />
  );
}

/**
 * An undefined hasDeletedField shows no icon, so the warning doesn't flash up while the customer
 * fields load.
 */
const renderName = ({ form, hasDeletedField }: FormRow) => (
  <div className={styles.inline}>
    <OverflowTooltipText text={form.name} />
    {hasDeletedField && (
      <Icon source={AlertCircle} size="small" aria-label="Uses a deleted customer field" className={styles.warning} />
    )}
  </div>
);

/**
 * Defined outside the component, so the table gets the same array on every render. Cells that need
 * hooks are rendered as components.
 */
const COLUMNS: TableColumn<FormRow>[] = [
  { key: "name", header: "Name", size: 200, fullWidth: true, renderCell: renderName },
  {
    key: "questions",
    header: "Questions",
    size: 120,
    renderCell: ({ form }) => countFormFields(customFormSettingsToElements(form.settings)),
  },
  { key: "status", header: "Status", size: 160, renderCell: (row) => <StatusCell {...row} /> },
  { ...ROW_MENU_COLUMN, renderCell: (row) => <ActionsCell {...row} /> },
];

export function CustomFormsTable({ forms }: { forms: readonly ContactForm[] }) {
  const navigate = useNavigate();
  const { data: properties } = customerPropertyDefinitionsQuery.useQuery();
  // Stays undefined until the definitions arrive, and the rows pass that on as "not known yet". An
  // empty set in its place would claim that no customer field exists.
  const propertyIds = properties && new Set(properties.map(({ id }) => id));
  // Doubles as the open state of the confirmation: a form opens it, undefined closes it.
  const [formToDelete, setFormToDelete] = useState<ContactForm>();
  // toSorted returns a new array, which leaves the readonly prop as it is.
  const rows = forms
    .toSorted((a, b) => a.name.localeCompare(b.name))
    .map(
      (form): FormRow => ({
        form,
        hasDeletedField: propertyIds && hasDeletedCustomerField(form, propertyIds),
        onEdit() {
          track().customFormEditOpened();
          void navigate(SettingsPaths.EDIT_CUSTOM_FORM(form.ID));
        },
        // Deletes nothing yet; the request is sent once the user confirms in the modal.
        onDelete: () => setFormToDelete(form),
      }),
    );
  return (
    <>
      <Table
        data={rows}
        columns={COLUMNS}
        getRowId={({ form }) => form.ID}
        size="large"
        onRowClick={({ item }) => item.onEdit()}
      />
      {formToDelete && <DeleteCustomFormModal form={formToDelete} onClose={() => setFormToDelete(undefined)} />}
    </>
  );
}

/**
 * Mounted only while a form is chosen. Closing clears that choice in the table, which unmounts the
 * modal.
 */
function DeleteCustomFormModal({ form, onClose }: { form: ContactForm; onClose: () => void }) {
  return (
    <ConfirmModal
      title="Delete this form?"
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete form"
      successMessage="Custom form deleted."
      errorMessage="Failed to delete custom form."
      onConfirm={() => deleteContactForm(form.ID)}
      onClose={onClose}
    >
      <b>{form.name}</b> will be permanently deleted.
      <br />
      Existing responses to this form will not be deleted.
    </ConfirmModal>
  );
}
