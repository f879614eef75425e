/*
 * Builds the one client that reads and writes the chat forms and the widget's texts. Each method
 * turns its arguments into the body of one POST action and returns the wrapped result, so callers
 * unwrap it themselves.
 */
import { singleton } from "@/foundation/config/singleton";
import { tokenStorage } from "../../auth/token-storage.instance";
import { CONFIGURATION_PREFIX_3_7 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { ChatForm, ChatFormKey, Phrases, TranslationsRequest } from "./forms.types";

export const formsClient = singleton(() => {
  // The region is passed as a function, since a value read here would stay fixed for as long as
  // the singleton lives.
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_7, () => tokenStorage().getRegion());
  return {
    getSurvey: ({ type, groupId }: ChatFormKey) =>
      client.post<{ form: ChatForm }>("get_form", { json: { type, group_id: groupId } }),
    // An undefined `enabled` is left out of the JSON body.
    updateSurvey: ({ type, groupId }: ChatFormKey, { enabled, fields }: Pick<ChatForm, "enabled" | "fields">) =>
      client.post<{ form: ChatForm }>("update_form", { json: { type, group_id: groupId, enabled, fields } }),
    listTranslations: (json: TranslationsRequest) => client.post<{ phrases: Phrases }>("list_translations", { json }),
    /** Changes only the texts that it names. */
    updateTranslations: (json: TranslationsRequest & { phrases: Phrases }) =>
      client.post<{ phrases: Phrases }>("update_translations", { json }),
  };
});
