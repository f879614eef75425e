/*
 * Validates a form's email field through the Standard Schema interface, in a required and an
 * optional variant. Both trim the address and test it against the same pattern, and they differ
 * only in how they treat an empty one.
 */
import { EMAIL_PATTERN } from "./email";

export interface EmailForm {
  email: string;
}

type Outcome =
  { value: EmailForm; issues?: undefined } | { issues: readonly { message: string; path: readonly string[] }[] };

/** The interface that form and schema libraries have in common (Standard Schema, version 1). */
export interface EmailFormSchema {
  readonly "~standard": {
    readonly version: 1;
    readonly vendor: string;
    readonly validate: (form: unknown) => Outcome;
    readonly types?: { readonly input: EmailForm; readonly output: EmailForm };
  };
}

function readEmail(form: unknown): string {
  const isForm = typeof form === "object" && form !== null && "email" in form;
  // A form that is not an object, or whose email is missing or not a string, is treated as having
  // an empty address.
  return isForm && typeof form.email === "string" ? form.email.trim() : "";
}

function createSchema(emptyMessage: string | null): EmailFormSchema {
  const findFault = (email: string) => {
    // A null emptyMessage means no fault, so the optional schema accepts "" and returns it as the
    // value.
    if (!email) return emptyMessage;
    return EMAIL_PATTERN.test(email) ? null : "Enter correct email address";
  };
  return {
    "~standard": {
      version: 1,
      vendor: "ruxo",
      validate(form) {
        const email = readEmail(form);
        const message = findFault(email);
        // The value is a new object with the trimmed address and no other fields of the form.
        return message ? { issues: [{ message, path: ["email"] }] } : { value: { email } };
      },
    },
  };
}

/** @public */
export const emailFormSchema = createSchema("Email address cannot be empty");
/** @public */
export const optionalEmailFormSchema = createSchema(null);
