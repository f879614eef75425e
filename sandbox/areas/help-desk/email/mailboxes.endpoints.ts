import { z } from "zod";
import type { ForwardingEmail, Mailbox } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { later } from "../../../core/later";
import { emailAddress } from "../../../core/schemas";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import type { HelpDesk } from "../help-desk.types";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "../records/record-endpoints";
import { notifyOfRecord, updateRecord } from "../records/records";
import { receiveEmail } from "./incoming-emails";

const DELIVERY_TIME = 1000;

const mailboxFields = z.object({
  name: z.string(),
  teamID: z.string(),
  agentID: z.string().nullish(),
  description: z.string().optional(),
});

/** A test e-mail only comes back from the support address that the mailbox names as its `description`. */
function findTarget(
  { license, records }: HelpDesk,
  { email, mailboxID }: ForwardingEmail,
): Mailbox | "default" | undefined {
  if (!mailboxID) return license.settings.defaultMailboxDescription === email ? "default" : undefined;
  return records.mailboxes.find(({ ID, description }) => ID === mailboxID && description === email);
}

function deliver(backend: Backend, testEmail: ForwardingEmail): void {
  const { helpDesk } = backend.workspace;
  const target = findTarget(helpDesk, testEmail);
  if (!target) return;
  const { license } = helpDesk;
  receiveEmail(backend, {
    from: testEmail.email,
    to:
      target === "default" ? undefined : `${target.licenseID}-${target.name}@${license.settings.defaultMailboxSuffix}`,
    subject: "Your e-mail forwarding works",
    text: "This test e-mail has come back as a ticket.",
  });
  if (target === "default") updateRecord(backend, "licenses", license, { flags: { defaultInboxAddressUsed: true } });
  else updateRecord(backend, "mailboxes", target, { isActive: true });
  notifyOfRecord(backend, "forwardingEmails", "update", testEmail);
}

export const endpoints = [
  ...readEndpoints("mailboxes"),
  createEndpoint("mailboxes", {
    body: mailboxFields,
    create: ({ workspace, body }) => ({
      ...body,
      agentID: body.agentID ?? null,
      licenseID: workspace.helpDesk.license.ID,
    }),
  }),
  updateEndpoint("mailboxes", { body: mailboxFields.partial() }),
  deleteEndpoint("mailboxes"),

  fernholtApi.get("/v1/mailboxes/nextName", {
    response: wire<{ name: string }>(),
    handle: () => ({ name: newId().slice(0, 6).toLowerCase() }),
  }),

  fernholtApi.post("/v1/forwardingEmails", {
    authorize: requireHelpDeskAdmin,
    body: z.object({ email: emailAddress, mailboxID: z.string().nullable().default(null) }),
    response: wire<ForwardingEmail>(),
    status: 201,
    handle({ backend, body }) {
      const testEmail = { ID: newId(), ...body };
      later(backend, DELIVERY_TIME, () => deliver(backend, testEmail));
      return testEmail;
    },
  }),
];
