/*
 * Converts between the elements stored with a form and the items the builder edits. Reading drops
 * the elements the builder can't show and looks up each customer field's property; saving turns
 * the items back and puts the dropped elements in again from the stored list. A customer field's
 * item type is a prefix plus the property ID, and an element's own ID travels along as `serverId`,
 * so an edited question keeps its identity.
 */
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
} from "@/services/customer-data/customer-properties.types";
import type { ContactFormElement, ContactFormElementType } from "@/services/fernholt/contact-forms/contact-forms.types";
import { DEFAULT_INVALID_EMAIL_ERROR, DEFAULT_REQUIRED_ERROR } from "@/services/fernholt/contact-forms/form-elements";
import { type BuilderItem, createAnswers, createItem, createItemData } from "../../form-builder/builder-items";

export interface CustomFormValues {
  name: string;
  /** Published. */
  isEnabled: boolean;
  items: BuilderItem[];
}

const CUSTOMER_FIELD_PREFIX = "customer_field:";

/**
 * The only place that builds such a type, so it stays in step with the prefix test in
 * `getPropertyId`.
 */
export const toCustomerFieldType = (propertyId: string): string => CUSTOMER_FIELD_PREFIX + propertyId;

/** The property that an item fills, if it is a customer field. */
export const getPropertyId = ({ type, data }: BuilderItem): string | undefined =>
  type.startsWith(CUSTOMER_FIELD_PREFIX)
    ? (data.customerPropertyID ?? type.slice(CUSTOMER_FIELD_PREFIX.length))
    : undefined;

/** The stored element of each item type that isn't a customer field. */
const ELEMENT_TYPES: Record<string, ContactFormElementType> = {
  header: "header",
  name: "name",
  email: "email",
  phone: "phone",
  question: "input",
  textarea: "textarea",
  radio: "radio",
  select: "select",
  checkbox: "checkbox",
};

/**
 * Decides both what is read into the builder and what is carried over on save. The two must agree,
 * or an element would be lost or stored twice.
 */
const isShown = ({ type }: ContactFormElement) =>
  type === "customerField" || Object.values(ELEMENT_TYPES).includes(type);

function elementToBuilderItem(element: ContactFormElement, properties: CustomerPropertyDefinition[]): BuilderItem {
  const { ID: serverId, type, required = false, options = [], customerPropertyID = "", optionLabel } = element;
  // A value that isn't a string reads as empty text.
  const text = typeof element.value === "string" ? element.value : "";
  if (type === "header") return createItem(type, createItemData({ serverId, message: text }));
  const data = createItemData({ serverId, label: text, required });
  // Forms from before the phone element ask for the number in a plain input.
  if (type === "input") return createItem(serverId === "phone" ? "phone" : "question", data);
  // Covers the types whose name is the same in the builder and in storage. Those without options
  // simply get an empty answer list.
  if (type !== "customerField")
    return createItem(type, { ...data, answers: createAnswers(options.map(({ value }) => value)) });
  // Undefined for a deleted property. The item is still created under the stored ID, so saving
  // writes the reference back unchanged.
  const property = properties.find(({ id }) => id === customerPropertyID);
  // A stored option label takes precedence, even an empty one; otherwise the answers are the
  // property's current allowed values. Values changed on the property therefore show up the next
  // time the form is read.
  return createItem(toCustomerFieldType(customerPropertyID), {
    ...data,
    customerPropertyID,
    customerPropertyType: property?.type,
    requiredError: element.requiredError,
    answers: createAnswers(
      optionLabel === undefined ? (property?.type_configuration?.allowed_values ?? []) : [optionLabel],
    ),
  });
}

export const customFormInitialValues = (
  name: string,
  elements: ContactFormElement[],
  properties: CustomerPropertyDefinition[],
  isEnabled: boolean,
): CustomFormValues => ({
  name,
  isEnabled,
  items: elements.filter(isShown).map((element) => elementToBuilderItem(element, properties)),
});

function builderItemToElement(item: BuilderItem): ContactFormElement {
  const { data } = item;
  // An item added in the builder has no `serverId`, so its own ID becomes the element's ID.
  const ID = data.serverId ?? item.id;
  if (item.type === "header") return { ID, type: "header", value: data.message };
  const question = { ID, value: data.label, required: data.required, requiredError: DEFAULT_REQUIRED_ERROR };
  // Undefined for customer fields, whose types carry the prefix and so aren't in the table; they
  // fall through to the last return.
  const type = ELEMENT_TYPES[item.type];
  // Overrides the item's own `required`, whatever was stored or ticked before.
  if (type === "email") return { ...question, type, required: true, incorrectError: DEFAULT_INVALID_EMAIL_ERROR };
  if (type === "radio" || type === "select" || type === "checkbox")
    return { ...question, type, options: data.answers.map(({ label }) => ({ value: label })) };
  if (type) return { ...question, type };
  return {
    ...question,
    type: "customerField",
    requiredError: data.requiredError ?? DEFAULT_REQUIRED_ERROR,
    customerPropertyID: getPropertyId(item),
    ...(data.customerPropertyType === CustomerPropertyType.Bool && { optionLabel: data.answers[0]?.label ?? "" }),
  };
}

/** The stored elements that the builder doesn't show, such as a consent box, stay: a caption on top, the rest last. */
export function customFormFieldsForSave(
  { items }: CustomFormValues,
  storedElements: ContactFormElement[] = [],
): ContactFormElement[] {
  const elements = items.map(builderItemToElement);
  const hidden = storedElements.filter((element) => !isShown(element));
  // A caption goes below a leading header, otherwise to the top. Items [header, name] with a
  // hidden paragraph become header, paragraph, name. With no items at all the index is 0.
  elements.splice(elements[0]?.type === "header" ? 1 : 0, 0, ...hidden.filter(({ type }) => type === "paragraph"));
  return [...elements, ...hidden.filter(({ type }) => type !== "paragraph")];
}
