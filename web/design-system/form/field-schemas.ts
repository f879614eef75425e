import { z } from "zod";
import { isValidEmail, parseEmailList } from "@/foundation/validation/email";

/** A text that isn't blank. The output is trimmed. */
export const requiredText = (message: string) => z.string().trim().min(1, message);

/** The text of a `NumberField`. The output is a number. */
export function wholeNumber(min: number, max: number, message = `Enter a whole number from ${min} to ${max}.`) {
  return z
    .string()
    .regex(/^-?\d+$/, message)
    .transform(Number)
    .pipe(z.number().min(min, message).max(max, message));
}

/** An e-mail address. The output is trimmed. */
export const emailAddress = () =>
  requiredText("Enter an email address.").refine(isValidEmail, "Enter a valid email address.");

/** The typed or pasted text of one or more e-mail addresses, for `parseEmailList`. */
export const emailList = () =>
  z.string().superRefine((text, context) => {
    const addresses = parseEmailList(text);
    const invalid = addresses.find((address) => !isValidEmail(address));
    if (addresses.length === 0) context.addIssue("Enter at least one email address.");
    else if (invalid) context.addIssue(`“${invalid}” isn't a valid email address.`);
  });
