import type { Workspace } from "../../core/workspace";

export interface Email {
  to: string;
  subject: string;
  text: string;
  sentAt: string;
}

/** Records an e-mail instead of sending it; the control API lists them. */
export function sendEmail({ emails }: Workspace, email: Omit<Email, "sentAt">): void {
  emails.push({ ...email, sentAt: new Date().toISOString() });
}
