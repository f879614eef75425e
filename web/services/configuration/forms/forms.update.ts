import { unwrap } from "@/foundation/http/api-client";
import { surveyQuery } from "./forms.get";
import { formsClient } from "./forms.instance";
import type { ChatForm, ChatFormKey } from "./forms.types";

/** Resolves to the stored form, whose fields have the order sent and an id each. */
export async function updateSurvey(key: ChatFormKey, survey: Pick<ChatForm, "enabled" | "fields">): Promise<ChatForm> {
  const { form } = await unwrap(formsClient().updateSurvey(key, survey));
  surveyQuery.set(key, form);
  return form;
}

/** The service only takes whole forms, so the fields are read first: cached ones could undo a colleague's change. */
export async function setSurveyPublished(key: ChatFormKey, enabled: boolean): Promise<void> {
  const { fields } = await surveyQuery.fetch(key);
  await updateSurvey(key, { enabled, fields });
}
