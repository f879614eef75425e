import type { Workspace } from "../../core/workspace";

export interface Email {
  to: string;
  subject: string;
  text: string;
  sentAt: string;
}

/** Letters of the services themselves go nowhere: the control door shows them. */
export function sendEmail({ emails }: Workspace, email: Omit<Email, "sentAt">): void {
  emails.push({ ...email, sentAt: new Date().toISOString() });
}
