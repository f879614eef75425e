/*
 * Route for editing an existing custom form. The loader prepares the data, the page reads the form
 * record from the query cache, and the editor starts from values taken once when it mounts. Saving
 * merges the edited items into the record's current settings and sends the opened values in the
 * same shape. The published status is left out, as it is saved separately.
 */
import { useState } from "react";
import { type LoaderFunctionArgs, useLoaderData, useNavigate, useParams } from "react-router";
import { getUnsavedMessage, isNotFound } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { useUpdateContactForm } from "@/services/fernholt/contact-forms/contact-forms.update";
import { CUSTOM_FORM_VERSION, isFormVisible } from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { customFormSettingsToElements } from "@/services/fernholt/contact-forms/form-elements";
import { useFormStatus } from "../FormStatusSwitch";
import { CustomFormEditor } from "./CustomFormEditor";
import { type CustomFormValues, customFormFieldsForSave, customFormInitialValues } from "./custom-form-fields";
import { loadEditor } from "./load-editor";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit custom form | Settings", description: "Change what a custom form asks." },
};

/**
 * The ID makes the loader fetch the record itself, not just the customer properties.
 */
export const loader = ({ params }: LoaderFunctionArgs) => loadEditor(params.contactFormID);

export default function EditCustomForm() {
  const data = useLoaderData<typeof loader>();
  const { contactFormID } = useParams();
  // Renders nothing when the loader returned null. The key remounts the editor for another form,
  // without which the state below would keep the previous form's values.
  return data && contactFormID && <StoredFormEditor key={contactFormID} {...data} contactFormID={contactFormID} />;
}

interface StoredFormEditorProps {
  contactFormID: string;
  customerProperties: CustomerPropertyDefinition[];
}

function StoredFormEditor({ contactFormID, customerProperties }: StoredFormEditorProps) {
  const { data: form } = contactForms.record.useSuspenseQuery(contactFormID);
  // Follows the record on every render, so hidden elements are carried over from its latest known
  // state.
  const elements = customFormSettingsToElements(form.settings);
  // Taken once, so a later update of the record doesn't replace the values the editor was opened
  // with.
  const [initialValues] = useState(() =>
    customFormInitialValues(form.name, elements, customerProperties, isFormVisible(form)),
  );
  const { mutateAsync, error } = useUpdateContactForm();
  const navigate = useNavigate();

  /** Without the status, which is saved at once. */
  const toUpdate = (values: CustomFormValues) => ({
    name: values.name,
    settings: { ...form.settings, fields: customFormFieldsForSave(values, elements) },
  });

  // Both sets of values go through the same conversion, so they differ only where the user changed
  // something. Spreading `form.settings` there keeps settings the editor doesn't know; only
  // `fields` is replaced.
  const persist = (values: CustomFormValues, opened: CustomFormValues) =>
    mutateAsync({
      contactFormID,
      update: { ...toUpdate(values), version: CUSTOM_FORM_VERSION },
      opened: toUpdate(opened),
    });

  // `onCancel` is passed only after a save failed because the form no longer exists. It then leads
  // to the list and replaces this page in the history, so going back doesn't reopen a missing
  // form.
  return (
    <CustomFormEditor
      {...{ customerProperties, initialValues, persist }}
      title="Edit custom form"
      formId={contactFormID}
      status={useFormStatus(form)}
      successMessage="Form saved."
      errorMessage={getUnsavedMessage("form", "Couldn't save the form.")}
      onCancel={isNotFound(error) ? () => void navigate(SettingsPaths.CUSTOM_FORMS, { replace: true }) : undefined}
    />
  );
}
