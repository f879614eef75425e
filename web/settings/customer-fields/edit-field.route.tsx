import { useParams } from "react-router";
import { useEditedDefinition, useEditFieldForm } from "@/customer-details/fields/definition/use-edit-field-form";
import { ListState } from "@/design-system/list/ListState";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { FIELD_SETTINGS_LOCATION } from "@/services/analytics/custom-fields-settings.tracking";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { useCustomerFieldCategoriesReady } from "@/services/customer-data/fields/use-customer-field-category";
import { FieldEditorPage, FieldEditorSections, useLeaveFieldEditor } from "./FieldEditor";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit field | Customer fields | Settings", description: "Change a customer field." },
};

function EditFieldForm({ definition, onDone }: { definition: CustomerPropertyDefinition; onDone: () => void }) {
  const { formProps } = useEditFieldForm(definition, FIELD_SETTINGS_LOCATION);
  return (
    <SettingsForm {...formProps} onDone={onDone}>
      <FieldEditorSections form={formProps.form} />
    </SettingsForm>
  );
}

export default function EditCustomerFieldPage() {
  const { id = "" } = useParams();
  const { leave } = useLeaveFieldEditor();
  const { definition, query } = useEditedDefinition(id, leave);
  const isReady = useCustomerFieldCategoriesReady();
  return (
    <FieldEditorPage title="Edit customer field">
      <ListState
        query={{ ...query, data: isReady ? definition : undefined }}
        count={1}
        empty={null}
        errorTitle="Couldn't load the field"
      >
        {definition && <EditFieldForm key={id} definition={definition} onDone={leave} />}
      </ListState>
    </FieldEditorPage>
  );
}
