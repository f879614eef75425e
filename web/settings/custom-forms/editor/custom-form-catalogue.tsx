/*
 * Defines which elements a custom form can hold and how each one starts out. The fixed catalogue
 * covers contact details, messages, answers and choices, while definitions for customer properties
 * are built on demand from the property's type and allowed values. Suggested fields are matched to
 * properties by normalized name, which gives a matching property a ready-made question. A separate
 * definition stands in for a customer field whose property is gone.
 */
import { Text } from "@/design-system/text/Text";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import {
  CustomerPropertyType,
  type NewCustomerPropertyDefinition,
} from "@/services/customer-data/customer-properties.types";
import { CUSTOMER_FIELD_TYPES, getFieldTypeKey } from "@/services/customer-data/fields/customer-property-type-registry";
import { FIELD_PRESETS } from "@/services/customer-data/fields/suggested-presets.config";
import {
  createAnswers,
  createItemData,
  type ElementDefinition,
  type ElementPreview,
  type PendingCustomerProperty,
} from "../../form-builder/builder-items";
import {
  defineChoices,
  defineContactField,
  defineField,
  defineLongAnswer,
  defineMessage,
  defineShortAnswer,
} from "../../form-builder/element-definitions";
import builderStyles from "../../form-builder/FormBuilder.module.css";
import { FormFieldElement } from "../../form-builder/FormFieldElement";

/**
 * Shared by the contact elements, whose label is worded as a question.
 */
const AS_QUESTION = { inputLabelText: "Question" };

export const customFormCatalogue: ElementDefinition[] = [
  defineContactField("name", { label: "What is your name?", required: true }, AS_QUESTION),
  // The service needs an address, so the element is stored as required whatever the checkbox would say.
  defineContactField(
    "email",
    { label: "What is your email?", required: true },
    { ...AS_QUESTION, requiredLocked: true },
  ),
  defineContactField("phone", { label: "What is your phone number?" }, AS_QUESTION),
  defineMessage(
    { type: "header", addLabel: "Message", group: "message", message: "Please share your contact details." },
    { formatting: "basic", placeholder: "Enter message" },
  ),
  defineShortAnswer("answers", { label: "What is your role?" }),
  defineLongAnswer("How can we help you?"),
  ...defineChoices({ group: "choices" }),
];

/**
 * The question is kept apart from the property, because it is the item's starting label and no
 * part of what gets created.
 */
export type SuggestedCustomerField = PendingCustomerProperty & { question: string };

/**
 * None of these asks for qualification, so creating one from the menu adds the property without
 * putting it there.
 */
export const suggestedCustomerFields: SuggestedCustomerField[] = [
  { ...FIELD_PRESETS.companyName, question: "What company do you work for?", addToQualification: false },
  { ...FIELD_PRESETS.companySize, question: "How many people work at your company?", addToQualification: false },
  { ...FIELD_PRESETS.industry, question: "What industry are you in?", addToQualification: false },
];

/**
 * Trims, collapses runs of whitespace and ignores case: "  Shoe   Size " becomes "shoe size". Both
 * sides of a comparison have to pass through it.
 */
export const normalizeFieldName = (name: string): string => name.trim().replaceAll(/\s+/g, " ").toLowerCase();

const { Bool, String: ShortText, Timestamp } = CustomerPropertyType;

/**
 * Choice properties pass as well, since they are strings with allowed values. Properties of other
 * types are offered only while the form already uses them.
 */
export const canBeAskedInForm = ({ type }: NewCustomerPropertyDefinition): boolean =>
  type === ShortText || type === Bool || type === Timestamp;

/**
 * Existing, pending and deleted customer fields share this group, by which the add menu collects
 * them into its submenu.
 */
export const CUSTOMER_FIELD_GROUP = "new-customer-field";
const MAX_LISTED_CHOICES = 3;

/**
 * The order of the checks matters: a Bool is a checkbox before its allowed values are looked at,
 * and a Timestamp becomes a date only when it has none.
 */
function getPreview({ type, type_configuration }: NewCustomerPropertyDefinition): ElementPreview {
  const count = type_configuration?.allowed_values?.length ?? 0;
  if (type === Bool) return { kind: "choice", previewType: "checkbox" };
  // Three allowed values still preview as radio buttons; a fourth turns the preview into a select.
  if (count > 0) return { kind: "choice", previewType: count > MAX_LISTED_CHOICES ? "select" : "radio" };
  return { kind: "field", previewType: type === Timestamp ? "date" : "text" };
}

/** The element that asks for a customer property. */
export function buildCustomerFieldDefinition(type: string, property: NewCustomerPropertyDefinition): ElementDefinition {
  const { name } = property;
  const { label: title, icon } = CUSTOMER_FIELD_TYPES[getFieldTypeKey(property)];
  const isBool = property.type === Bool;
  const allowedValues = property.type_configuration?.allowed_values ?? [];
  // This also finds a match for properties that already exist, so a field made by hand under a
  // suggested name starts with the suggested question too. Without a match the label starts empty.
  const suggestion = suggestedCustomerFields.find(
    (field) => normalizeFieldName(field.name) === normalizeFieldName(name),
  );
  // A Bool has one locked answer slot, whose text is saved as the element's option label. Other
  // types show their allowed values read-only, because those belong to the property and not to the
  // form.
  return defineField(
    {
      type,
      addLabel: name,
      icon,
      group: CUSTOMER_FIELD_GROUP,
      addOnce: true,
      preview: getPreview(property),
      createData: () =>
        createItemData({
          label: suggestion?.question ?? "",
          answers: createAnswers(isBool ? [""] : allowedValues),
          customerPropertyType: property.type,
        }),
    },
    {
      title,
      inputLabelText: isBool ? "Message" : "Question",
      placeholder: `Enter question for ${name}`,
      customerField: name,
      isCustomCustomerField: true,
      validateLabelOnBlur: true,
      hasAnswers: isBool,
      answersLocked: isBool,
      answerPlaceholder: "Answer",
      readOnlyAnswers: allowedValues.length > 0,
    },
  );
}

const DELETED_TITLE = "Customer field no longer exists";

/**
 * Keeps the item visible when its property can't be found, so that it can be removed. It has
 * nothing to preview and renders an error card, opened by default, in place of the usual settings.
 */
export const buildDeletedFieldDefinition = (type: string): ElementDefinition => ({
  type,
  addLabel: DELETED_TITLE,
  icon: AlertCircle,
  group: CUSTOMER_FIELD_GROUP,
  addOnce: true,
  preview: { kind: "none" },
  createData: createItemData,
  render: ({ card }) => (
    <FormFieldElement {...card} kind="error" icon={AlertCircle} title={DELETED_TITLE} defaultOpen>
      <Text as="div" className={builderStyles.note}>
        Remove this field to publish and send the form.
      </Text>
    </FormFieldElement>
  ),
});
