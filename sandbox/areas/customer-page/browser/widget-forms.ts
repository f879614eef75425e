import type { FormField } from "@/services/agent-chat/chat.types";
import type { ChatFormField } from "@/services/configuration/forms/forms.types";
import { RATE_COMMENT } from "@/widget/forms/form-answers";
import type { FormAnswers, WidgetFormField } from "@/widget/store/records.types";
import type { WidgetSettings } from "../widget-session.types";

const FIELD_TYPES: Record<string, WidgetFormField["type"]> = {
  header: "information",
  email: "email",
  email_with_confirmation: "email",
  phone: "phone",
  textarea: "textarea",
  date: "date",
  radio: "radio",
  checkbox: "checkbox",
  select: "select",
  group: "select",
  group_chooser: "select",
  rating: "rating",
};

/** The types under which a chat stores the answers to fields that it has no type for. */
const ANSWER_TYPES: Record<string, FormField["type"]> = {
  email_with_confirmation: "email",
  phone: "question",
  group: "group_chooser",
};

/** `serverName` keeps the field's type in the service. */
function toField(type: string, name: string, label = "", required = false): WidgetFormField {
  const field = { type: FIELD_TYPES[type] ?? "text", name, serverName: type };
  return type === "header" ? { ...field, value: label } : { ...field, label, required };
}

/** The fields of one of the team's forms. */
export function fromChatFormField(field: ChatFormField, index: number): WidgetFormField[] {
  const { type, id = String(index), label, required, answers } = field;
  const options = answers?.map(({ label, destination_group }, at) => ({
    label,
    value: String(at),
    groupNumber: destination_group,
  }));
  const main = { ...toField(type, id, label, required), options, meta: type === "group" ? "groupSelect" : undefined };
  if (type === "rating") return [main, { ...toField("textarea", RATE_COMMENT, field.comment_label), dependOn: id }];
  if (type !== "email_with_confirmation") return [main];
  return [
    main,
    { ...toField("checkbox", `${id}-consent`), options: [{ label: field.confirmation_text ?? "", value: "0" }] },
  ];
}

/** What the no-response form says once it has an address. */
export const toConfirmationField = ({ texts }: WidgetSettings): WidgetFormField => ({
  type: "information",
  name: "confirmation",
  label: texts.no_response_confirmation,
});

/** A field of a form in the chat, with its answer if it has one. */
export function fromEventField(field: FormField, index: number): WidgetFormField {
  const { type, id = String(index), label, value, required, options, answer, answers } = field;
  return {
    ...toField(type, id, label ?? value, required),
    options: options?.map((option) => ({ label: option.label, value: option.id, groupNumber: option.group_id })),
    answer: answers?.map((choice) => choice.label) ?? (typeof answer === "object" ? answer.label : answer),
  };
}

/** The answers as the chat stores them. A rating is sent on its own. */
export function toFilledFields(fields: WidgetFormField[], answers: FormAnswers): FormField[] {
  return fields
    .filter(({ type, name }) => type !== "information" && type !== "rating" && name !== RATE_COMMENT)
    .map(({ type, name, serverName = "question", label, required, options }) => {
      const field = { id: name, type: ANSWER_TYPES[serverName] ?? (serverName as FormField["type"]), label, required };
      const given = [answers[name] ?? []].flat();
      if (!options) return { ...field, answer: given.join(", ") };
      const chosen = options
        .filter(({ value }) => given.includes(value))
        .map((option) => ({ id: option.value, label: option.label, group_id: option.groupNumber }));
      return type === "checkbox" ? { ...field, answers: chosen } : { ...field, answer: chosen[0] ?? "" };
    });
}
