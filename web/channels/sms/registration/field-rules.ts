import type { z } from "zod";
import { isValidEmail } from "@/foundation/validation/email";
import { isValidUrl } from "@/foundation/validation/links";
import { isPhoneCharacters } from "@/foundation/validation/phone-text";

/*
 * Which fields a registration form has depends on its other answers, so its schema takes any text and one function
 * checks the form as a whole. Each rule returns the message for a bad value.
 */

export function checkText(label: string, text: string, max: number): string | undefined {
  if (!text) return `${label} is required`;
  return text.length > max ? `${label} must be ${max} characters or fewer` : undefined;
}

export const checkOption = (noun: string, key: string, options: Record<string, string>) =>
  Object.hasOwn(options, key) ? undefined : `Select ${noun}`;

export const checkEmail = (text: string) => (isValidEmail(text) ? undefined : "Enter a valid email address");

export const checkUrl = (text: string) =>
  isValidUrl(text) && URL.canParse(text) ? undefined : "Enter a full web address, starting with https://";

/** Removes what people write between the digits. */
export const compactPhone = (text: string) => text.replace(/[^\d+]/g, "");

export const checkPhone = (text: string) =>
  isPhoneCharacters(text) && /^\+[1-9]\d{7,14}$/.test(compactPhone(text))
    ? undefined
    : "Enter a phone number with its country code, such as +1 303 555 0100";

/** Messages by a field's path, such as `optIns.web.url`. */
export type FieldMessages = Record<string, string | undefined | false>;

export function reportIssues(context: z.RefinementCtx, messages: FieldMessages): void {
  for (const [path, message] of Object.entries(messages))
    if (message) context.addIssue({ code: "custom", path: path.split("."), message });
}
