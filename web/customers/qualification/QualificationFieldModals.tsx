/*
 * Holds the dialogs for editing a qualification field and for taking it out of qualification. The
 * edit dialog gets only an id and follows the field in the loaded definitions, so it notices when
 * the field disappears. The remove dialog gets the whole definition and turns any outcome but
 * success into an error for the confirm modal to show.
 */
import { useEffect, useEffectEvent } from "react";
import { CustomerCustomFieldFormFields } from "@/customer-details/fields/definition/CustomerCustomFieldFormFields";
import {
  CategoryChangeError,
  customerFieldMessages,
  getFieldRequestError,
  getQualificationError,
} from "@/customer-details/fields/definition/customer-field-texts";
import { useEditFieldForm } from "@/customer-details/fields/definition/use-edit-field-form";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { showToast } from "@/design-system/toast/toasts";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { detachFromQualification } from "@/services/customer-data/fields/qualification-membership";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";

export const QUALIFICATION_LOCATION = "qualification_settings";

interface FieldModalProps {
  definition: CustomerPropertyDefinition;
  onClose: () => void;
}

/**
 * Kept apart from the lookup by id because `useEditFieldForm` needs a definition, and a hook can't
 * be skipped while there is none.
 */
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

/** Closes with a message when the field is deleted, also by a colleague. */
export function EditQualificationFieldModal({ definitionId, onClose }: { definitionId: string; onClose: () => void }) {
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  const definition = definitions?.find(({ id }) => id === definitionId);
  // Definitions that are still loading don't count as missing. Without the first test the dialog
  // would report a deletion and close before the list arrived.
  const isMissing = definitions !== undefined && !definition;
  // Lets the effect depend on `isMissing` alone while still calling the latest `onClose`. With
  // `onClose` as a dependency, a parent passing a new function on each render could cause a second
  // toast.
  const reportMissing = useEffectEvent(() => {
    showToast({ kind: "error", content: customerFieldMessages.deletedWhileViewingToast });
    onClose();
  });
  useEffect(() => {
    if (isMissing) reportMissing();
  }, [isMissing]);
  // Renders nothing while the list loads, and nothing for a missing field until the parent has
  // closed the dialog.
  return definition && <EditFieldModal definition={definition} onClose={onClose} />;
}

/** The field and its values stay; only the settings of the customer fields delete one. */
export function RemoveQualificationFieldModal({ definition, onClose }: FieldModalProps) {
  async function remove(): Promise<void> {
    // A refusal comes back as an outcome instead of an exception, so it has to be thrown here. If
    // it were only returned, `onConfirm` would resolve and the modal would take the removal for a
    // success.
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
