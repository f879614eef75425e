/*
 * Answers questions about a contact form for the screens that show it: whether it is visible,
 * which version it has, whether it refers to lost customer properties and how many questions it
 * asks. The functions are pure and work on the form or elements passed in.
 */
import { type ContactForm, ContactFormElementType } from "./contact-forms.types";
import { customFormSettingsToElements } from "./form-elements";

/** The version of the forms whose settings hold `fields`. */
export const CUSTOM_FORM_VERSION = 3;

export const isFormVisible = ({ visible }: ContactForm): boolean => visible ?? false;

export const isCustomForm = ({ version }: ContactForm): boolean => version === CUSTOM_FORM_VERSION;

/**
 * A property counts as deleted when `propertyIds` lacks it, so pass the complete set: with an
 * empty one, each form that has a customer field gives true.
 */
export const hasDeletedCustomerField = ({ settings }: ContactForm, propertyIds: ReadonlySet<string>): boolean =>
  customFormSettingsToElements(settings).some(
    ({ type, customerPropertyID = "" }) =>
      type === ContactFormElementType.CustomerField && !propertyIds.has(customerPropertyID),
  );

/**
 * Types not listed here count as questions, consent included: header, name, email, consent, submit
 * and options make 3.
 */
const NOT_QUESTIONS = ["header", "paragraph", "submit", "options"];

/** The number of questions that the customer is asked. */
export const countFormFields = (fields: readonly { type: string }[] = []): number =>
  fields.filter(({ type }) => !NOT_QUESTIONS.includes(type)).length;
