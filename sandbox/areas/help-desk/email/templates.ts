import type { Workspace } from "../../../core/workspace";
import { sendEmail } from "../../emails/emails";

/** An e-mail that the help desk sends by itself. `{{name}}` in its texts is replaced by that value. */
export interface EmailTemplate {
  ID: "forwarding-instructions" | "ticket-received";
  name: string;
  subject: string;
  /** Nothing is sent while it is empty. */
  text: string;
}

export const createTemplates = (): EmailTemplate[] => [
  { ID: "ticket-received", name: "Ticket received", subject: "We've received your message: {{subject}}", text: "" },
  {
    ID: "forwarding-instructions",
    name: "Forwarding instructions",
    subject: "How to set up e-mail forwarding",
    text: "Please forward a copy of our support e-mails to {{address}}.",
  },
];

export function sendTemplate(
  workspace: Workspace,
  id: EmailTemplate["ID"],
  to: string,
  values: Record<string, string>,
): void {
  const template = workspace.emailTemplates.find(({ ID }) => ID === id);
  if (!template?.text) return;
  const fill = (text: string) =>
    Object.entries(values).reduce((filled, [name, value]) => filled.replaceAll(`{{${name}}}`, () => value), text);
  sendEmail(workspace, { to, subject: fill(template.subject), text: fill(template.text) });
}
