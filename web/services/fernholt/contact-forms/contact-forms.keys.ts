/*
 * Builds the contact form keys. All of them start with the list key, so a prefix match on it
 * reaches every entry.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

const list = [FERNHOLT_API, "contact-forms"];
const chatForms = [...list, "chat-form"];

export const contactFormsKeys = {
  list,
  get: (id: string | null) => [...list, id],
  chatForms,
  chatForm: (organizationID: string, formID: string) => [...chatForms, organizationID, formID],
};
