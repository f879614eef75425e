import { isValidEmail } from "@/foundation/validation/email";
import type { FormAnswers, WidgetFormField } from "../store/records.types";
import type { Localize } from "../store/texts";
import { isPlausiblePhoneNumber } from "./fields/phone-number";

/** Error texts by field name. */
export type FormErrors = Record<string, string | undefined>;

/** The comment that belongs to a rating field. */
export const RATE_COMMENT = "rateComment";

export function isEmptyAnswer(answer: unknown): boolean {
  if (typeof answer === "string") return answer.trim() === "";
  return Array.isArray(answer) ? answer.length === 0 : answer == null;
}

export const isQuestion = (field: WidgetFormField) => field.type !== "information";

export function initialAnswers(fields: WidgetFormField[]): FormAnswers {
  return Object.fromEntries(
    fields.filter(isQuestion).map((field) => [field.name, field.defaultValue ?? (field.type === "checkbox" ? [] : "")]),
  );
}

/** A field with `dependOn` is neither shown nor checked until that other field has an answer. */
export function isFieldShown({ dependOn }: WidgetFormField, answers: FormAnswers): boolean {
  return !dependOn || !isEmptyAnswer(answers[dependOn]);
}

function findError(field: WidgetFormField, answer: unknown, localize: Localize): string | undefined {
  if (isEmptyAnswer(answer)) return field.required ? localize("survey_fill_in_required_fields") : undefined;
  const text = String(answer).trim();
  if (field.type === "email" && !isValidEmail(text)) return localize("provide_valid_email");
  if (field.type === "phone" && !isPlausiblePhoneNumber(text)) return invalidPhoneText(localize);
  return undefined;
}

export const invalidPhoneText = (localize: Localize) => localize("invalid_phone") || "Invalid phone number";

export function validateFields(fields: WidgetFormField[], answers: FormAnswers, localize: Localize): FormErrors {
  return Object.fromEntries(
    fields
      .filter((field) => isQuestion(field) && isFieldShown(field, answers))
      .map((field) => [field.name, findError(field, answers[field.name], localize)]),
  );
}

/** One answer for each question. What was typed into a field that is hidden again is not sent. */
export function submittedAnswers(fields: WidgetFormField[], answers: FormAnswers): FormAnswers {
  return Object.fromEntries(
    fields.filter(isQuestion).map((field) => {
      const answer = (isFieldShown(field, answers) && answers[field.name]) || "";
      return [field.name, typeof answer === "string" ? answer.trim() : answer];
    }),
  );
}
