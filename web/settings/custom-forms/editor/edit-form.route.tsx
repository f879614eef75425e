import { useRef, useState } from "react";
import { type ClientLoaderFunctionArgs, useLoaderData, useParams } from "react-router";
import { rebaseUpdate } from "@/foundation/changes/apply-changes";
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

export const clientLoader = ({ params }: ClientLoaderFunctionArgs) => loadEditor(params.contactFormID);

export default function EditCustomForm() {
  const data = useLoaderData<typeof clientLoader>();
  const { contactFormID } = useParams();
  return data && contactFormID && <StoredFormEditor key={contactFormID} {...data} contactFormID={contactFormID} />;
}

interface StoredFormEditorProps {
  contactFormID: string;
  customerProperties: CustomerPropertyDefinition[];
}

function StoredFormEditor({ contactFormID, customerProperties }: StoredFormEditorProps) {
  const { data: form } = contactForms.record.useSuspenseQuery(contactFormID);
  const elements = customFormSettingsToElements(form.settings);
  const [initialValues] = useState(() =>
    customFormInitialValues(form.name, elements, customerProperties, isFormVisible(form)),
  );
  const { mutateAsync } = useUpdateContactForm();
  const lastSaved = useRef(initialValues);

  const toUpdate = (values: CustomFormValues) => ({
    name: values.name,
    visible: values.isEnabled,
    version: CUSTOM_FORM_VERSION,
    settings: { ...form.settings, fields: customFormFieldsForSave(values, elements) },
  });

  async function persist(values: CustomFormValues) {
    const changes = await rebaseUpdate(toUpdate(lastSaved.current), toUpdate(values), async () => {
      const stored = await contactForms.record.fetch(contactFormID);
      return { ...stored, settings: { ...stored.settings, fields: customFormSettingsToElements(stored.settings) } };
    });
    await mutateAsync({ contactFormID, update: { ...changes, version: CUSTOM_FORM_VERSION } });
    lastSaved.current = values;
  }

  return (
    <CustomFormEditor
      {...{ customerProperties, initialValues, persist }}
      title="Edit custom form"
      formId={contactFormID}
      status={useFormStatus(form)}
      successMessage="Form saved."
      errorMessage="Couldn't save the form."
    />
  );
}
