/** The kinds of field in the forms of the chat widget, such as the pre-chat form. */
export const ChatFormFieldType = {
  /** A text without an input. */
  Header: "header",
  Name: "name",
  Email: "email",
  /** With a checkbox for marketing consent. */
  EmailWithConfirmation: "email_with_confirmation",
  Phone: "phone",
  Question: "question",
  Textarea: "textarea",
  Subject: "subject",
  Radio: "radio",
  Select: "select",
  Checkbox: "checkbox",
  Rating: "rating",
  /** The customer chooses the team that gets the chat. */
  Group: "group",
} as const;
export type ChatFormFieldType = (typeof ChatFormFieldType)[keyof typeof ChatFormFieldType];
