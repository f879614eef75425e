import type { DnsRecord, ForwardingEmail } from "@/services/fernholt/help-desk.types";
import type { AreaState } from "../../../core/workspace";
import { addEmailSample } from "./sample";
import { createTemplates, type EmailTemplate } from "./templates";

export interface PublishedRecord extends DnsRecord {
  type: "TXT" | "CNAME";
}

interface EmailData {
  /** Everything that has been published at the mock DNS provider. */
  dnsRecords: PublishedRecord[];
  /** Test e-mails that haven't come back yet. */
  forwardingTests: ForwardingEmail[];
  emailTemplates: EmailTemplate[];
  /** The tickets that came of setting up the e-mail, and not from a customer. */
  automaticTicketIds: Set<string>;
}

declare module "../../../core/workspace" {
  interface Workspace extends EmailData {}
}

export const state: AreaState<EmailData> = {
  createSample: () => ({
    dnsRecords: [],
    forwardingTests: [],
    emailTemplates: createTemplates(),
    automaticTicketIds: new Set(),
  }),
  populate(workspace) {
    if (!workspace.options.isNew) addEmailSample(workspace);
  },
};
