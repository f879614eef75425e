/*
 * Route for creating a custom form. The editor starts empty; the first successful save creates the
 * form and remembers its ID, and further saves from the same page update that form. When the
 * editor is done, the page is replaced by the edit route of the new form.
 */
import { useRef } from "react";
import { useLoaderData, useNavigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useCreateContactForm, useUpdateContactForm } from "@/services/fernholt/contact-forms/contact-forms.update";
import { CUSTOM_FORM_VERSION } from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { CustomFormEditor } from "./CustomFormEditor";
import { type CustomFormValues, customFormFieldsForSave } from "./custom-form-fields";
import { loadEditor } from "./load-editor";

export const handle: RouteHandle = {
  pageTitle: { title: "Create custom form | Settings", description: "Build a form to send during a chat." },
};

/**
 * Without an ID only the customer properties are awaited, as there is no record to fetch.
 */
export const loader = () => loadEditor();

/**
 * Kept outside the component so that each render passes the same object.
 */
const EMPTY_FORM: CustomFormValues = { name: "", isEnabled: false, items: [] };

/**
 * No stored elements are passed, since a new form can't have hidden ones. Unlike on the edit page,
 * the status is part of the content.
 */
const toContent = (values: CustomFormValues) => ({
  name: values.name,
  visible: values.isEnabled,
  settings: { fields: customFormFieldsForSave(values) },
});

export default function CreateCustomForm() {
  const data = useLoaderData<typeof loader>();
  const navigate = useNavigate();
  const { mutateAsync: create, data: created } = useCreateContactForm();
  const { mutateAsync: update } = useUpdateContactForm();
  // A ref, because `persist` has to see the ID at the moment it runs, even through a function from
  // an earlier render.
  const savedId = useRef<string>(undefined);
  // Has to stay below the hooks, which must run in the same order on each render.
  if (!data) return null;

  async function persist(values: CustomFormValues, opened: CustomFormValues) {
    const content = toContent(values);
    // Whoever went on typing during the first save is still here, and must not get a second form.
    if (savedId.current) {
      return update({ contactFormID: savedId.current, update: content, opened: toContent(opened) });
    }
    // The form goes to the first team in the list. Throwing here rejects the save before anything
    // is created.
    const [teamID] = await ticketingTeams.list.ensure();
    if (!teamID) throw new Error("A custom form needs a ticketing team, and there is none");
    const form = await create({ create: { ...content, teamID, qtroGroupIDs: [], version: CUSTOM_FORM_VERSION } });
    // Set only once creation has succeeded, so a retry after a failure creates the form instead of
    // updating one that isn't there.
    savedId.current = form.ID;
    return form;
  }

  return (
    <CustomFormEditor
      title="Create custom form"
      formId={created?.ID}
      customerProperties={data.customerProperties}
      initialValues={EMPTY_FORM}
      successMessage="Form created."
      errorMessage="Couldn't create the form."
      persist={persist}
      onDone={() => savedId.current && navigate(SettingsPaths.EDIT_CUSTOM_FORM(savedId.current), { replace: true })}
    />
  );
}
