/*
 * Adapts zod to the validator interface of the form library. A form's schema is resolved against
 * its data, converted to a zod type and checked, and the issues are reshaped into the library's
 * errors.
 */
import { type RJSFSchema, retrieveSchema, toErrorSchema, type ValidatorType } from "@rjsf/utils";
import { z } from "zod";
import type { CredentialData } from "./use-connection-card";

const describeIssue: z.core.$ZodErrorMap = (issue) => {
  // Comes first, since a missing value would otherwise be reported as one of the wrong type.
  if (issue.input === undefined) return "This field is required";
  if (issue.code === "too_small" && issue.origin === "string") return `Enter at least ${issue.minimum} characters`;
  if (issue.code === "too_big" && issue.origin === "string") return `Enter at most ${issue.maximum} characters`;
  // Returning undefined leaves the message to zod.
  return issue.code === "invalid_format" ? "This isn't in the expected form" : undefined;
};

function findIssues(schema: RJSFSchema, data: unknown): z.core.$ZodIssue[] {
  let checked: z.ZodType;
  try {
    checked = z.fromJSONSchema(schema as Parameters<typeof z.fromJSONSchema>[0]);
  } catch (error) {
    // A schema that zod can't convert yields no issues, so the form can still be submitted and the
    // provider decides.
    console.warn("Only the provider can check this form:", error);
    return [];
  }
  return checked.safeParse(data, { error: describeIssue }).error?.issues ?? [];
}

/** Validates a form by interpreting its schema, since the page's security policy forbids to compile it into code. */
export const schemaValidator: ValidatorType<CredentialData> = {
  validateFormData(data, schema) {
    // The library finds a field by its property path: ["auth", "key"] becomes ".auth.key", and
    // toErrorSchema nests the message accordingly.
    const errors = findIssues(retrieveSchema(schemaValidator, schema, schema, data), data).map(
      ({ code, path, message }) => ({ name: code, property: `.${path.join(".")}`, message, stack: message }),
    );
    return { errors, errorSchema: toErrorSchema(errors) };
  },
  // Also used by retrieveSchema above, to pick the branches of a conditional schema.
  isValid: (schema, data) => findIssues(schema, data).length === 0,
  rawValidation: (schema, data) => ({ errors: findIssues(schema, data) as never[] }),
};
