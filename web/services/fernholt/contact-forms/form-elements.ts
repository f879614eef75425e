/*
 * Gives the settings of a contact form as one list of elements, whichever way they are stored.
 * Settings that hold `fields` are used directly; otherwise the fixed texts of an older form are
 * turned into equivalent elements, with default texts where the form has none. Callers can
 * therefore treat old and new forms alike.
 */
import { escape as escapeHtml } from "es-toolkit";
import type { ContactForm, ContactFormElement } from "./contact-forms.types";

export const DEFAULT_REQUIRED_ERROR = "This field is required.";
export const DEFAULT_INVALID_EMAIL_ERROR = "Enter a valid email address.";
const DEFAULT_CONFIRMATION = "Thank you! We've received your message.";

type Settings = ContactForm["settings"];

/**
 * Escapes before it inserts the line breaks; the other way round, the inserted tags would be
 * escaped too and show up as text. A missing text gives empty HTML.
 */
const toHtml = (text = "") => ({ html: escapeHtml(text).replaceAll("\n", "<br>") });

/**
 * Makes a question that must be answered. An empty `requiredError` falls back to the default as
 * well, because of `||`.
 */
const question = (
  ID: string,
  type: ContactFormElement["type"],
  value: string,
  requiredError?: string,
): ContactFormElement => ({
  ID,
  type,
  value,
  required: true,
  requiredError: requiredError || DEFAULT_REQUIRED_ERROR,
});

/** A version 1 form has fixed questions, and stores only their texts. */
function olderSettingsToElements(settings: Settings): ContactFormElement[] {
  const { header, caption, nameLabel, emailLabel, subjectLabel, messageLabel, consentMode, confirmation } = settings;
  // The order here is the order of the elements. A missing or empty text leaves a falsy entry
  // instead of an element, while submit and options are there in any case: a form with just a
  // header and an e-mail label gives header, email, submit, options. A confirmation of nothing but
  // spaces gets the default, and any other is kept untrimmed.
  const elements: (ContactFormElement | "" | false | undefined)[] = [
    header && { ID: "header", type: "header", value: header },
    caption && { ID: "paragraph", type: "paragraph", value: toHtml(caption) },
    nameLabel && question("name", "name", nameLabel, settings.nameRequiredError),
    emailLabel && {
      ...question("email", "email", emailLabel, settings.emailRequiredError),
      incorrectError: settings.emailInvalidError || DEFAULT_INVALID_EMAIL_ERROR,
    },
    subjectLabel && question("subject", "input", subjectLabel, settings.subjectRequiredError),
    messageLabel && question("message", "textarea", messageLabel, settings.messageRequiredError),
    consentMode &&
      consentMode !== "disabled" && {
        ID: "consent",
        type: "consent",
        mode: consentMode,
        value: toHtml(settings.consentMessage),
        requiredError: settings.consentRequiredError || DEFAULT_REQUIRED_ERROR,
      },
    {
      ID: "submit",
      type: "submit",
      value: settings.sendLabel || "Submit",
      wide: true,
      sendSuccessLabel: settings.sendSuccessLabel || "Message sent",
      sendErrorLabel: settings.sendErrorLabel || "Couldn't send the message",
    },
    {
      ID: "options",
      type: "options",
      sendErrorMessage: settings.sendErrorMessage || "Something went wrong. Try again.",
      confirmation: confirmation?.trim() ? confirmation : DEFAULT_CONFIRMATION,
      poweredByFooter: false,
    },
  ];
  // Falsy entries become empty arrays, which `flatMap` flattens away; the elements themselves are
  // objects and stay.
  return elements.flatMap((element) => element || []);
}

/**
 * The choice depends on `fields`, not on the version. An empty `fields` array is kept, since `??`
 * converts only null or undefined. The stored array itself is returned, not a copy, so don't
 * change it in place.
 */
export const customFormSettingsToElements = (settings: Settings): ContactFormElement[] =>
  settings.fields ?? olderSettingsToElements(settings);
