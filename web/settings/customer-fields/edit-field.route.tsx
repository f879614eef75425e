/*
 * Opens one customer field for editing, found by the id in the URL within the full list of
 * definitions. The list state holds the form back until both the definitions and the categories
 * are ready. The record wrapper then hands over the definition together with a cancel handler, and
 * saving leads back through the shared `leave`.
 */
import { useParams } from "react-router";
import { customerFieldMessages } from "@/customer-details/fields/definition/customer-field-texts";
import { useEditFieldForm } from "@/customer-details/fields/definition/use-edit-field-form";
import { ListState } from "@/design-system/list/ListState";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { OpenRecord } from "@/routing/OpenRecord";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { FIELD_SETTINGS_LOCATION } from "@/services/analytics/custom-fields-settings.tracking";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { useCustomerFieldCategoriesReady } from "@/services/customer-data/fields/use-customer-field-category";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { FieldEditorPage, FieldEditorSections, useLeaveFieldEditor } from "./FieldEditor";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit field | Customer fields | Settings", description: "Change a customer field." },
};

interface EditFieldFormProps {
  definition: CustomerPropertyDefinition;
  onDone: () => void;
  onCancel: (() => void) | undefined;
}

/**
 * `leaving` gathers `onDone` and `onCancel`. It is spread after the form's own props, so these two
 * win over props of the same name.
 */
function EditFieldForm({ definition, ...leaving }: EditFieldFormProps) {
  const { formProps } = useEditFieldForm(definition, FIELD_SETTINGS_LOCATION);
  return (
    <SettingsForm {...formProps} {...leaving}>
      <FieldEditorSections form={formProps.form} />
    </SettingsForm>
  );
}

export default function EditCustomerFieldPage() {
  const { id = "" } = useParams();
  const { back, leave } = useLeaveFieldEditor();
  const query = customerPropertyDefinitionsQuery.useQuery();
  // Until the categories are ready the query is passed on without its data, even if the
  // definitions have arrived, so the form doesn't start from an unknown category.
  const isReady = useCustomerFieldCategoriesReady();
  // The count is fixed at 1 because a field that isn't found is left to `OpenRecord`, not to an
  // empty state. The key remounts the record when the id changes, so nothing typed for one field
  // carries over to the next.
  return (
    <FieldEditorPage title="Edit customer field">
      <ListState
        query={{ ...query, data: isReady ? query.data : undefined }}
        count={1}
        empty={null}
        errorTitle="Couldn't load the field"
      >
        <OpenRecord
          key={id}
          record={query.data?.find((definition) => definition.id === id)}
          listPath={back.to}
          reason={customerFieldMessages.deletedWhileViewingToast}
        >
          {(definition, onCancel) => <EditFieldForm {...{ definition, onCancel }} onDone={leave} />}
        </OpenRecord>
      </ListState>
    </FieldEditorPage>
  );
}
