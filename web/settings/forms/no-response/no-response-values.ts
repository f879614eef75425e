/*
 * Translates between what is stored for the no-response form and the values its editor works on.
 * Reading merges three sources: the form's fields, a translation phrase and a team property.
 * Writing back covers the fields only; the screen saves the minutes and the confirmation itself.
 */
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { ChatFormFieldType } from "@/services/configuration/forms/chat-form-field-type";
import type { ChatForm, ChatFormField, Phrases } from "@/services/configuration/forms/forms.types";
import {
  DEFAULT_NO_RESPONSE_MINUTES,
  GroupChatsPropertyName,
} from "@/services/configuration/properties/property-names";

export const CONFIRMATION_KEY = "no_response_confirmation";
const EMAIL_FIELD: ChatFormField = { type: ChatFormFieldType.Email, label: "Email", required: true };
const DEFAULT_MESSAGE = "Sorry to keep you waiting. Leave your email, and we'll get back to you.";

/**
 * The confirmation is required only along with the email question: blanks alone are trimmed to ""
 * and refused when it is on, but pass when it is off.
 */
export const noResponseSchema = z
  .object({
    /** A picker's key. */
    timeoutMin: z.string(),
    message: requiredText("Enter message"),
    isEmailEnabled: z.boolean(),
    confirmation: z.string().trim(),
  })
  .refine(({ isEmailEnabled, confirmation }) => !isEmailEnabled || confirmation !== "", {
    path: ["confirmation"],
    message: "Enter message",
  });

export type NoResponseValues = z.input<typeof noResponseSchema>;

const findField = (form: ChatForm | undefined, kind: ChatFormFieldType) =>
  form?.fields.find(({ type }) => type === kind);

/** `form` is undefined for a team that has never saved one. */
export function readNoResponseValues(
  form: ChatForm | undefined,
  phrases: Phrases,
  properties: Record<string, unknown>,
): NoResponseValues {
  // Anything but a number counts as not set and gives the default. A stored 10 becomes the picker
  // key "10".
  const timeout = properties[GroupChatsPropertyName.NO_RESPONSE_FORM_TIMEOUT];
  return {
    timeoutMin: String(typeof timeout === "number" ? timeout : DEFAULT_NO_RESPONSE_MINUTES),
    message: findField(form, ChatFormFieldType.Header)?.label ?? DEFAULT_MESSAGE,
    isEmailEnabled: !form || findField(form, ChatFormFieldType.Email) !== undefined,
    confirmation: phrases[CONFIRMATION_KEY] ?? "",
  };
}

export function toNoResponseFields(values: NoResponseValues, stored: ChatForm | undefined): ChatFormField[] {
  const { Header, Email } = ChatFormFieldType;
  // The stored header is spread first, so its other properties survive while type, label and
  // `required` are set anew. The email field is taken over unchanged, or from `EMAIL_FIELD` if
  // none is stored; with the question off, it is left out.
  const header = { ...findField(stored, Header), type: Header, label: values.message, required: false };
  return values.isEmailEnabled ? [header, findField(stored, Email) ?? EMAIL_FIELD] : [header];
}
