/*
 * Runs the form that edits a customer field and can move it into or out of qualification. A submit
 * compares the values with the current definition and membership, then updates the field, changes
 * the category and tracks the edit, skipping what hasn't changed. A failed category change is
 * thrown as an error with its own text for the user, although the field's update may already be
 * stored.
 */
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { trackCustomerFieldEdited } from "@/services/analytics/custom-fields-settings.tracking";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { updateCustomerField } from "@/services/customer-data/fields/customer-properties.update";
import {
  attachToQualification,
  detachFromQualification,
} from "@/services/customer-data/fields/qualification-membership";
import { useCustomerFieldCategory } from "@/services/customer-data/fields/use-customer-field-category";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import {
  CategoryChangeError,
  customerFieldMessages,
  getFieldErrors,
  getFieldRequestError,
  getQualificationError,
} from "./customer-field-texts";
import {
  buildCustomerFieldSchema,
  buildDefinitionUpdate,
  buildNewDefinition,
  type CustomerFieldFormValues,
  getFieldValues,
} from "./field-form-values";

/** Saves the field first and its category second. A second try sends only what the service doesn't have yet. */
export function useEditFieldForm(definition: CustomerPropertyDefinition, location: string) {
  const { isAvailable, isInQualification } = usePropertyQualification();
  const getCategory = useCustomerFieldCategory();
  const { data: definitions = [] } = customerPropertyDefinitionsQuery.useQuery();
  const wasInQualification = isInQualification(definition.id);
  const form = useSchemaForm({
    schema: buildCustomerFieldSchema(definitions, definition.id),
    saved: getFieldValues(definition, wasInQualification),
  });

  function getChanges(values: CustomerFieldFormValues) {
    const update = buildDefinitionUpdate(values, definition);
    // The id is always among the keys, so one key means an unchanged field and two or more mean a
    // change.
    const hasFieldChanged = Object.keys(update).length > 1;
    // While qualification isn't available, the form's value for it is ignored and no category
    // request is made.
    const hasCategoryChanged = isAvailable && values.addToQualification !== wasInQualification;
    return { update, hasFieldChanged, hasCategoryChanged, hasChanges: hasFieldChanged || hasCategoryChanged };
  }

  async function onSubmit(values: CustomerFieldFormValues, opened: CustomerFieldFormValues): Promise<void> {
    const { update, hasFieldChanged, hasCategoryChanged, hasChanges } = getChanges(values);
    // Edits that only add spaces around a text end here, without a request or a tracked event.
    if (!hasChanges) return;
    // If only the category changes, no update is sent and the definition is tracked as it stands.
    const saved = hasFieldChanged ? await updateCustomerField(update, buildNewDefinition(opened)) : definition;

    // Takes the category as an argument because the one the user asked for may not have been
    // reached. Without qualification the category is looked up for the saved field instead.
    function report(isQualification: boolean): void {
      const category = isQualification ? "lead_qualification" : "other";
      trackCustomerFieldEdited(saved, {
        nameChanged: "name" in update,
        descriptionChanged: "description" in update,
        category: isAvailable ? category : getCategory(saved),
        location,
      });
    }

    const { addToQualification } = values;
    if (hasCategoryChanged) {
      const { outcome } = await (addToQualification ? attachToQualification : detachFromQualification)(definition.id);
      if (outcome !== "success") {
        // The field's update is stored even though the submit fails, so it is tracked now, with
        // the category the field still has. If only the category was to change, nothing has
        // happened and nothing is tracked.
        if (hasFieldChanged) report(wasInQualification);
        const done = hasFieldChanged ? "updated" : undefined;
        throw new CategoryChangeError(getQualificationError(addToQualification ? "add" : "remove", outcome, done));
      }
    }
    report(addToQualification);
  }

  return {
    /** For `FormModal` or `SettingsForm`. */
    formProps: {
      form,
      onSubmit,
      getFieldErrors,
      successMessage: customerFieldMessages.savedToast,
      // The fallback is built from the same error, and it is used unless the error is a category
      // failure or a 422.
      errorMessage: (error: unknown) =>
        getFieldRequestError(error, getUnsavedMessage("field", customerFieldMessages.saveError)(error)),
    },
    /** Unlike the form's dirty state, this ignores surrounding spaces. */
    hasChanges: getChanges(form.watch()).hasChanges,
  };
}
