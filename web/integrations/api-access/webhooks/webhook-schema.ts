/*
 * Validates the fields of the webhook form and creates the secret key that is registered with a
 * webhook.
 */
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";

const MAX_URL_LENGTH = 2000;
const MAX_DESCRIPTION_LENGTH = 200;

const isWebAddress = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol);

export const webhookSchema = z.object({
  action: z.string().min(1, "Select a trigger."),
  webhookUrl: requiredText("Enter a URL.")
    .max(MAX_URL_LENGTH, `Use at most ${MAX_URL_LENGTH} characters.`)
    .refine(isWebAddress, "Enter a valid URL that starts with https:// or http://."),
  description: z.string().trim().max(MAX_DESCRIPTION_LENGTH, `Use at most ${MAX_DESCRIPTION_LENGTH} characters.`),
});

const SECRET_BYTES = 32;

/** A new secret, with which the receiver recognizes the webhook's requests. */
export function createWebhookSecret(): string {
  // Comes from the cryptographic random source, since the key must not be predictable.
  const bytes = crypto.getRandomValues(new Uint8Array(SECRET_BYTES));
  // Two hex digits per byte make 64 characters. Without the padding, a byte of 10 would give "a"
  // instead of "0a" and the length would vary.
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
}
