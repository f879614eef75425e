import type { ChatFormFieldType } from "./chat-form-field-type";

export const FormType = {
  Prechat: "prechat",
  Postchat: "postchat",
  /** The no-response form. */
  AskForEmail: "ask_for_email",
  Offline: "offline",
  Queued: "queued",
  /** The widget's name for the offline form. */
  TicketForm: "ticket",
} as const;
export type FormType = (typeof FormType)[keyof typeof FormType];

export interface ChatFormAnswer {
  label: string;
  checked?: boolean;
  /** In a `group` field: the team that gets the chats of customers who choose this. */
  destination_group?: number;
}

export interface ChatFormField {
  /** Absent until the service has stored the field. */
  id?: string;
  type: ChatFormFieldType;
  /** The question; in a `header` the text, as Markdown. */
  label: string;
  required: boolean;
  /** `email_with_confirmation` only: the text beside the consent checkbox, and whether that starts checked. */
  confirmation_text?: string;
  confirmation_checked?: boolean;
  /** `rating` only: the text above the comment box. */
  comment_label?: string;
  answers?: ChatFormAnswer[];
}

/** A form that the widget shows to the customers of one team. */
export interface ChatForm {
  id: string;
  type: FormType;
  /** Published. The offline form is shown or hidden by a team property instead. */
  enabled?: boolean;
  fields: ChatFormField[];
}

export interface ChatFormKey {
  type: FormType;
  groupId: number;
}

/** The widget's texts, by key. */
export type Phrases = Record<string, string>;

export interface TranslationsRequest {
  group_id: number;
  language: string;
}
