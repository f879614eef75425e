import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { createMutationHook } from "@/foundation/query/resource";
import { chatFormQuery } from "./contact-forms.chat-form";
import { contactFormsClient } from "./contact-forms.instance";
import { contactForms } from "./contact-forms.list";
import type { NewContactForm } from "./contact-forms.types";

const createContactForm = createOnce({
  create: (form: NewContactForm) => unwrap(contactFormsClient().create(form)),
  getMark: contactForms.list.read,
  find: ({ name }, earlierIds) => contactForms.findAdded(earlierIds, (other) => other.name === name),
});

export const useCreateContactForm = createMutationHook({
  mutationFn: ({ create }: { create: NewContactForm }) => createContactForm(create),
  async onSuccess(form) {
    // The form exists by now: reporting a failure of the list would invite a duplicate.
    await contactForms.list.ensure().catch(noop);
    await contactForms.add(form);
  },
});

export const useUpdateContactForm = createMutationHook({
  mutationFn: ({ contactFormID, update }: { contactFormID: string; update: Partial<NewContactForm> }) =>
    unwrap(contactFormsClient().update(contactFormID, update)),
  onSuccess(form, { contactFormID }) {
    contactForms.set(contactFormID, form);
    chatFormQuery.remove(contactFormID);
  },
});

export async function deleteContactForm(id: string): Promise<void> {
  await unwrap(contactFormsClient().delete(id));
  contactForms.remove(id);
  chatFormQuery.remove(id);
}
