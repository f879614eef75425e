export interface ReceivedEmail {
  to: string;
  cc: string[];
  text: string;
  html: string;
  /** The attachments that the HTML shows inline; `files` are the others. */
  images: { name: string; url: string }[];
  files: { name: string; url: string }[];
}

export interface RequestersView {
  status: string;
  subject: string;
  /** Both sides of the conversation, as text. */
  messages: { from: "agent" | "customer"; text: string }[];
  received: ReceivedEmail[];
}
