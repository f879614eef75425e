import type { FormField } from "../../agent-chat/chat.types";

export const ContactFormElementType = {
  Header: "header",
  Paragraph: "paragraph",
  Name: "name",
  Email: "email",
  Phone: "phone",
  Input: "input",
  Textarea: "textarea",
  Radio: "radio",
  Checkbox: "checkbox",
  Select: "select",
  CustomerField: "customerField",
  Consent: "consent",
  Submit: "submit",
  Options: "options",
} as const;
export type ContactFormElementType = (typeof ContactFormElementType)[keyof typeof ContactFormElementType];

export interface ContactFormElement {
  /** Unique within the form. */
  ID: string;
  type: ContactFormElementType;
  /** The question or label; HTML in `paragraph` and `consent`. */
  value?: string | { html: string };
  required?: boolean;
  requiredError?: string;
  /** `email` only. */
  incorrectError?: string;
  options?: { value: string }[];
  /** `customerField` only: the customer property that receives the answer, and the label of a boolean's checkbox. */
  customerPropertyID?: string;
  optionLabel?: string;
  /** `consent` only. */
  mode?: string;
  /** `submit` only. */
  wide?: boolean;
  sendSuccessLabel?: string;
  sendErrorLabel?: string;
  /** `options` only. */
  sendErrorMessage?: string;
  confirmation?: string;
  poweredByFooter?: boolean;
}

/** The texts that a version 1 form has in place of `fields`. */
type LegacySettingsKey =
  | "header"
  | "caption"
  | "nameLabel"
  | "emailLabel"
  | "subjectLabel"
  | "messageLabel"
  | "consentMode"
  | "consentMessage"
  | "sendLabel"
  | "sendSuccessLabel"
  | "sendErrorLabel"
  | "sendErrorMessage"
  | "confirmation"
  | "nameRequiredError"
  | "emailRequiredError"
  | "emailInvalidError"
  | "subjectRequiredError"
  | "messageRequiredError"
  | "consentRequiredError";

/** A custom form, which an agent sends into a chat for the customer to fill in. */
export interface ContactForm {
  ID: string;
  name: string;
  teamID: string;
  qtroGroupIDs: number[];
  /** Published: it may be sent to customers. Missing means false. */
  visible?: boolean;
  version?: number;
  settings: { fields?: ContactFormElement[] } & Partial<Record<LegacySettingsKey, string>>;
  createdAt: string;
  updatedAt: string;
}

export type NewContactForm = Omit<ContactForm, "ID" | "createdAt" | "updatedAt">;

/** A form as a chat event carries it. */
export interface ContactFormChatForm {
  fields: FormField[];
}

export interface ChatFormRequest {
  organizationID: string;
  formID: string;
}
