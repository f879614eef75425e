/*
 * Sets up the cached collection of contact forms, which, unlike canned responses, isn't subscribed
 * to pushes here.
 */
import { createRecordCollection } from "../create-record-collection";
import { contactFormsClient } from "./contact-forms.instance";
import { contactFormsKeys } from "./contact-forms.keys";
import type { ContactForm } from "./contact-forms.types";

export const contactForms = createRecordCollection<ContactForm>({
  keys: contactFormsKeys,
  getClient: contactFormsClient,
  freshness: "minute",
});
