/*
 * Translates custom forms into chat fields and the answers back into the customer's record.
 * `toChatFields` picks a field type and choices for an element, and `storeCustomFormAnswers` later
 * matches the answered fields to the same elements by ID. Both look up the linked customer field
 * in the workspace, so its current definition decides how a question is asked and which answers
 * are kept.
 */
import type { FormField, FormFieldType } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import type { ContactFormElement, ContactFormElementType } from "@/services/fernholt/contact-forms/contact-forms.types";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import { changeCustomer, setCustomerFields } from "../customers/change-customer";

/** Elements of other types have no place in a chat. */
const CHAT_FIELD_TYPES: Partial<Record<ContactFormElementType, FormFieldType>> = {
  header: "header",
  name: "name",
  email: "email",
  phone: "question",
  input: "question",
  textarea: "textarea",
  radio: "radio",
  checkbox: "checkbox",
  select: "select",
};
/**
 * Up to this many allowed values are shown as radio buttons: three give "radio", four give
 * "select".
 */
const MAX_LISTED_CHOICES = 3;

const findProperty = ({ customerFields }: Workspace, { customerPropertyID }: ContactFormElement) =>
  customerFields.find(({ id }) => id === customerPropertyID);

function getInput(workspace: Workspace, element: ContactFormElement): { type?: FormFieldType; choices?: string[] } {
  const property = findProperty(workspace, element);
  // Without a linked customer field, the element's own type and options count. A type missing from
  // the table gives undefined, which makes `toChatFields` drop the element.
  if (!property) return { type: CHAT_FIELD_TYPES[element.type], choices: element.options?.map(({ value }) => value) };
  // A yes-or-no field becomes a checkbox with a single choice, so ticking it yields one entry in
  // `answers`.
  if (property.type === "bool") return { type: "checkbox", choices: [element.optionLabel ?? property.name] };
  const choices = property.type_configuration?.allowed_values;
  if (choices?.length) return { type: choices.length > MAX_LISTED_CHOICES ? "select" : "radio", choices };
  return { type: property.type === "timestamp" ? "date" : "question" };
}

/** An element of a custom form as a chat event carries it. */
export function toChatFields(workspace: Workspace, element: ContactFormElement): FormField[] {
  const { ID: id, value: label, required } = element;
  const { type, choices } = getInput(workspace, element);
  // A label can also be an object with HTML, which a chat field can't carry, so such an element is
  // left out.
  if (!type || typeof label !== "string") return [];
  // Option IDs are positions, so ["Light", "Dark"] becomes "0" and "1". They shift when the
  // choices change, which is why answers are checked by label.
  return [{ id, type, label, required, options: choices?.map((choice, at) => ({ id: String(at), label: choice })) }];
}

/**
 * A choice is read by its label, and an empty text becomes undefined so that it counts as skipped.
 */
const readText = ({ answer }: FormField) => (typeof answer === "object" ? answer.label : answer) || undefined;

/** Undefined for a question that was skipped, and for a choice that the field no longer has. */
function readValue({ type, type_configuration }: CustomerPropertyDefinition, field: FormField) {
  // No ticked answer means false here, not undefined, so an unticked box overwrites an earlier
  // true.
  if (type === "bool") return Boolean(field.answers?.length);
  const text = readText(field);
  const allowed = type_configuration?.allowed_values;
  return !allowed?.length || allowed.some((choice) => choice === text) ? text : undefined;
}

/** Stores the answers to a custom form's phone number and customer fields in the customer's record. */
export function storeCustomFormAnswers(backend: Backend, customer: Customer, formId: string, fields: FormField[]) {
  const { workspace } = backend;
  // An unknown form ID, or a form without fields, stores nothing.
  for (const element of workspace.contactForms.find(({ ID }) => ID === formId)?.settings.fields ?? []) {
    const field = fields.find(({ id }) => id === element.ID);
    // A field that wasn't sent leaves the record alone, even for a checkbox.
    if (!field) continue;
    const phone_number = element.type === "phone" && readText(field);
    if (phone_number) changeCustomer(backend, customer, { phone_number });
    const property = findProperty(workspace, element);
    const value = property && readValue(property, field);
    // Compared with undefined rather than tested for truth, since false is a value to store.
    if (property && value !== undefined) setCustomerFields(backend, customer, { [property.id]: { value } });
  }
}
