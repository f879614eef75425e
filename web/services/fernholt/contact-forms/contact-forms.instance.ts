/*
 * Sends the requests for contact forms: the shared record requests and one for the form as a chat
 * shows it.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { ChatFormRequest, ContactForm, ContactFormChatForm, NewContactForm } from "./contact-forms.types";

export const contactFormsClient = singleton(() => {
  const client = createFernholtClient("contactForms");
  return {
    ...createRecordRequests<ContactForm, NewContactForm>(client),
    // `URLSearchParams` encodes both ids for the query string.
    getChatForm: ({ organizationID, formID }: ChatFormRequest) =>
      client.get<ContactFormChatForm>(`chatForm?${new URLSearchParams({ organizationID, formID })}`),
  };
});
