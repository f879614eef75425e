import { CustomerCustomFieldFormFields } from "@/customer-details/fields/definition/CustomerCustomFieldFormFields";
import {
  CategoryChangeError,
  getFieldRequestError,
  getQualificationError,
} from "@/customer-details/fields/definition/customer-field-texts";
import { useEditedDefinition, useEditFieldForm } from "@/customer-details/fields/definition/use-edit-field-form";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { FormModal } from "@/design-system/form-modal/FormModal";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { detachFromQualification } from "@/services/customer-data/fields/qualification-membership";

export const QUALIFICATION_LOCATION = "qualification_settings";

interface FieldModalProps {
  definition: CustomerPropertyDefinition;
  onClose: () => void;
}

function EditFieldModal({ definition, onClose }: FieldModalProps) {
  const { formProps, hasChanges } = useEditFieldForm(definition, QUALIFICATION_LOCATION);
  return (
    <FormModal
      {...formProps}
      size="medium"
      title="Edit field"
      submitLabel="Save changes"
      submitWhen="valid"
      submitBlockedReason={!hasChanges && "Nothing has changed yet."}
      onClose={onClose}
    >
      <CustomerCustomFieldFormFields form={formProps.form} typeFieldMode="readonly" />
    </FormModal>
  );
}

export function EditQualificationFieldModal({ definitionId, onClose }: { definitionId: string; onClose: () => void }) {
  const { definition } = useEditedDefinition(definitionId, onClose);
  return definition && <EditFieldModal definition={definition} onClose={onClose} />;
}

/** The field and its values stay; only the settings of the customer fields delete one. */
export function RemoveQualificationFieldModal({ definition, onClose }: FieldModalProps) {
  async function remove(): Promise<void> {
    const { outcome } = await detachFromQualification(definition.id);
    if (outcome !== "success") throw new CategoryChangeError(getQualificationError("remove", outcome));
  }
  return (
    <ConfirmModal
      title="Remove from qualification?"
      confirmLabel="Remove field"
      successMessage="Field removed from qualification."
      errorMessage={(error) => getFieldRequestError(error, "Couldn't remove the field. Try again.")}
      onConfirm={remove}
      onClose={onClose}
    >
      Leads will no longer need <b>{definition.name}</b> to qualify. The field moves to the customer context and keeps
      its values.
    </ConfirmModal>
  );
}
