/*
 * Turns a form and its fields into text for display: a title for the form, and a field's answer,
 * raw or formatted.
 */
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import type { FormField } from "@/services/agent-chat/chat.types";

const TITLES: Record<string, string> = {
  prechat: "Pre-chat form",
  postchat: "Post-chat form",
  ask_for_email: "Request for an e-mail address",
  offline: "Offline form",
  queued: "Queue form",
  ticket: "Ticket form",
};

/**
 * The type is looked up before the id; a form known by neither is a custom one.
 */
export const getFormTitle = ({ form_id, form_type = "" }: { form_id: string; form_type?: string }): string =>
  TITLES[form_type] ?? TITLES[form_id] ?? "Custom form";

/** What the customer answered; nothing where they left the field open. */
export function getAnswer({ value, answer, answers }: FormField): string | undefined {
  const chosen = typeof answer === "object" ? answer.label : answer;
  // An empty list joins to "", which the next line turns into undefined.
  const text = value ?? chosen ?? answers?.map(({ label }) => label).join(", ");
  return text?.trim() || undefined;
}

/** The answer for display: a date is written out. */
export function formatAnswer(field: FormField): string | undefined {
  const answer = getAnswer(field);
  // The round trip rejects days that don't exist: "2026-02-30" fits the pattern, but parses to an
  // invalid date or a day in March.
  const isDate =
    field.type === "date" &&
    answer &&
    /^\d{4}-\d\d-\d\d$/.test(answer) &&
    new Date(answer).toJSON()?.startsWith(answer);
  return isDate ? formatDate(answer, DateFormat.DateOnlyMedium) : answer;
}
