/*
 * Sends new, changed and deleted contact forms to the service and brings the cached list, records
 * and chat forms in line with the outcome. The request comes first, and its result reaches the
 * caches after it has succeeded, so a failed write isn't shown as done. An edit that comes with
 * the values it started from is rebased on the stored form before it is sent.
 */
import { noop } from "@/foundation/async/noop";
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { chatFormQuery } from "./contact-forms.chat-form";
import { contactFormsClient } from "./contact-forms.instance";
import { contactForms } from "./contact-forms.list";
import type { NewContactForm } from "./contact-forms.types";
import { customFormSettingsToElements } from "./form-elements";

/**
 * A listed form counts as the requested one by its name alone, compared exactly, so "Sales" and
 * "sales" are two forms. The `update` callback sends all the requested fields to the ID of the
 * form already made.
 */
const createContactForm = createListedOnce(contactForms.list, {
  create: (form: NewContactForm) => unwrap(contactFormsClient().create(form)),
  isRequested: (made, { name }) => made.name === name,
  update: ({ ID }, form) => unwrap(contactFormsClient().update(ID, form)),
});

export const useCreateContactForm = createMutationHook({
  mutationFn: ({ create }: { create: NewContactForm }, attempt) => createContactForm(create, attempt),
  async onSuccess(form) {
    // The form exists by now: reporting a failure of the list would invite a duplicate.
    await contactForms.list.ensure().catch(noop);
    // Runs even when the list couldn't be loaded: it stores the record under its own key, then
    // adds the ID to the list.
    await contactForms.add(form);
  },
});

interface ContactFormUpdate {
  contactFormID: string;
  update: Partial<NewContactForm>;
  /**
   * The values that the edit started from. Without them there is nothing to rebase on, and
   * `update` is sent as it is.
   */
  opened?: Partial<NewContactForm>;
}

export const useUpdateContactForm = createMutationHook({
  async mutationFn({ contactFormID, update, opened }: ContactFormUpdate) {
    // A form stored without `fields` gets them built from its fixed texts, so the rebase sees the
    // same shape of settings for an older form as for a newer one.
    async function fetchStored() {
      const stored = await contactForms.record.fetch(contactFormID);
      const fields = customFormSettingsToElements(stored.settings);
      return { ...stored, settings: { ...stored.settings, fields } };
    }
    const changes = opened ? await rebaseUpdate(opened, update, fetchStored, contactFormID) : update;
    return unwrap(contactFormsClient().update(contactFormID, changes));
  },
  onSuccess(form, { contactFormID }) {
    contactForms.set(contactFormID, form);
    // The response is stored as the record only, so the chat form cached for this ID is dropped
    // rather than left with the texts from before the update.
    chatFormQuery.remove(contactFormID);
  },
});

/**
 * If the deletion rejects, the error reaches the caller and both caches keep the form.
 */
export async function deleteContactForm(id: string): Promise<void> {
  await unwrapDeletion(contactFormsClient().delete(id));
  contactForms.remove(id);
  chatFormQuery.remove(id);
}
