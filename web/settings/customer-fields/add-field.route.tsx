/*
 * Adds a customer field from the settings. The query string decides whether the field starts out
 * in the qualification category, and the creation hook supplies the form's props and reports back
 * through callbacks. There are two ways out, both through the same `leave`: the hook's success
 * callback, and closing the retry dialog that shows while a qualification is pending.
 */
import { useSearchParams } from "react-router";
import { RetryQualificationModal } from "@/customer-details/fields/definition/RetryQualificationModal";
import { useCreateFieldForm } from "@/customer-details/fields/definition/use-create-field-form";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { FIELD_CATEGORY_PARAM, QUALIFICATION_CATEGORY } from "@/foundation/paths/add-customer-field-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { trackCustomerFieldCreated } from "@/services/analytics/custom-fields-settings.tracking";
import { FieldEditorPage, FieldEditorSections, useLeaveFieldEditor } from "./FieldEditor";

export const handle: RouteHandle = {
  pageTitle: { title: "Add field | Customer fields | Settings", description: "Add a field to your customers." },
};

export default function AddCustomerFieldPage() {
  const [searchParams] = useSearchParams();
  const { leave } = useLeaveFieldEditor();
  // The default is checked only when the parameter equals the qualification category exactly; a
  // missing parameter gives null and leaves it unchecked.
  const creation = useCreateFieldForm({
    qualificationDefaultChecked: searchParams.get(FIELD_CATEGORY_PARAM) === QUALIFICATION_CATEGORY,
    // Tracks the category the hook reports on creation, not the one in the URL.
    onCreated: (definition, isInQualification) =>
      trackCustomerFieldCreated(definition, {
        entryPoint: "settings",
        category: isInQualification ? "lead_qualification" : "other",
      }),
    onSuccess: leave,
  });
  return (
    <FieldEditorPage title="Add customer field">
      <SettingsForm {...creation.formProps} submitLabel="Add field">
        <FieldEditorSections form={creation.formProps.form} isNew />
      </SettingsForm>
      {creation.pendingQualification && <RetryQualificationModal creation={creation} onClose={leave} />}
    </FieldEditorPage>
  );
}
