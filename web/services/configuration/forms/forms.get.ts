import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { formsClient } from "./forms.instance";
import type { ChatForm, ChatFormKey } from "./forms.types";

export const surveyQuery = createEntityQuery<ChatForm, ChatFormKey>({
  getKey: ({ type, groupId }) => [CONFIGURATION_API, "forms", "survey", type, groupId],
  fetch: async (key) => (await unwrap(formsClient().getSurvey(key))).form,
  // No push reports a colleague's change, and a save replaces the whole form.
  freshness: "minute",
});
