import { pick } from "es-toolkit";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { surveyQuery } from "./forms.get";
import { formsClient } from "./forms.instance";
import type { ChatForm, ChatFormField, ChatFormKey } from "./forms.types";

type SurveyContent = Pick<ChatForm, "enabled" | "fields">;

/** Resolves to the stored form, whose fields have the order sent and an id each. */
export async function updateSurvey(key: ChatFormKey, survey: SurveyContent): Promise<ChatForm> {
  const { form } = await unwrap(formsClient().updateSurvey(key, survey));
  surveyQuery.set(key, form);
  return form;
}

/**
 * Repeats the edits on the form as it is stored by now, because the service only takes whole forms. The stored form
 * that it resolves to has the edited fields alone, in their order.
 */
export async function saveSurveyEdits(key: ChatFormKey, read: SurveyContent, edited: SurveyContent): Promise<ChatForm> {
  const current = pick(await surveyQuery.fetch(key), Object.keys(edited) as (keyof SurveyContent)[]);
  const sent = { ...current, ...rebaseFields(read, edited, current, key) };
  const stored = await updateSurvey(key, sent);
  const isSame = (field: ChatFormField) => (other: ChatFormField) =>
    other === field || (other.id !== undefined && other.id === field.id);
  return {
    ...stored,
    fields: edited.fields.map((field) => stored.fields[sent.fields.findIndex(isSame(field))] ?? field),
  };
}

/** The service only takes whole forms, so the fields are read first: cached ones could undo a colleague's change. */
export async function setSurveyPublished(key: ChatFormKey, enabled: boolean): Promise<void> {
  const { fields } = await surveyQuery.fetch(key);
  await updateSurvey(key, { enabled, fields });
}
