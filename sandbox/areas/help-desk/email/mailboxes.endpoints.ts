/*
 * Manages mailboxes and tests whether a support address forwards to its inbox. A test is stored as
 * pending and delivered after a delay, with an outcome that depends on the address. If the mail
 * comes back, it goes through receiveEmail like any other, and that is what passes the test and
 * activates the mailbox. A mail that isn't forwarded leaves its test pending, so the client hears
 * nothing more of it.
 */
import { z } from "zod";
import type { ForwardingEmail } from "@/services/fernholt/help-desk.types";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import type { Backend } from "../../../core/backend";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { later } from "../../../core/later";
import { emailAddress } from "../../../core/schemas";
import { conflict } from "../../../core/service-error";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "../records/record-endpoints";
import { endTests, getInboxAddress } from "./forwarding";
import { receiveEmail } from "./incoming-emails";

const DELIVERY_TIME = 1000;

const PROVIDERS: [domain: RegExp, provider: EmailProvider][] = [
  [/@(gmail\.|.*\.example$)/, "gmail"],
  [/@(outlook|hotmail|live)\./, "outlook"],
  [/\.onmicrosoft\./, "office365"],
];

const mailboxFields = z.object({
  name: z.string(),
  teamID: z.string(),
  agentID: z.string().nullish(),
  description: z.string().optional(),
});

/**
 * Mocks the business's mail provider: a support address forwards to the inbox that names it. Addresses that end in
 * ".invalid" bounce, and those that end in ".test" forward nothing.
 */
function deliver(backend: Backend, { ID, email, mailboxID }: ForwardingEmail): void {
  const { helpDesk } = backend.workspace;
  const mailbox = helpDesk.records.mailboxes.find((candidate) => candidate.ID === mailboxID);
  // A null mailboxID stands for the default inbox. The mailbox is looked up on delivery, so if it
  // was deleted during the wait there is no support address to match and nothing is forwarded.
  const supportAddress = mailboxID ? mailbox?.description : helpDesk.license.settings.defaultMailboxDescription;
  if (email.endsWith(".invalid")) {
    // Only this test fails. When a mail arrives instead, all the tests of that inbox pass
    // together.
    endTests(backend, (test) => test.ID === ID, { state: "failed", reason: "bounced" });
  } else if (email === supportAddress && !email.endsWith(".test")) {
    // The test isn't ended here, because receiveEmail calls confirmForwarding with the inbox
    // address and that ends it.
    receiveEmail(backend, {
      from: email,
      to: getInboxAddress(helpDesk, mailbox),
      subject: "Your e-mail forwarding works",
      text: "This test e-mail has come back as a ticket.",
      isAutomatic: true,
    });
  }
}

export const endpoints = [
  ...readEndpoints("mailboxes"),
  createEndpoint("mailboxes", {
    body: mailboxFields,
    create({ workspace: { helpDesk }, body }) {
      // The name is part of the inbox address, so two mailboxes with one name would receive the
      // same mail. The update schema leaves the name out, which keeps it unique later on.
      if (helpDesk.records.mailboxes.some(({ name }) => name === body.name)) throw conflict("The name is taken");
      return { ...body, agentID: body.agentID ?? null, licenseID: helpDesk.license.ID };
    },
  }),
  updateEndpoint("mailboxes", { body: mailboxFields.omit({ name: true }).partial() }),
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
    handle({ backend, workspace, body }) {
      const testEmail = { ID: newId(), ...body };
      // Stored before delivery is scheduled, because endTests finds tests in this list. It removes
      // the ended ones and writes the outcome into this same object.
      workspace.forwardingTests.push(testEmail);
      later(backend, DELIVERY_TIME, () => deliver(backend, testEmail));
      return testEmail;
    },
  }),

  fernholtApi.get("/v1/forwardingEmails/provider", {
    query: z.object({ email: emailAddress }),
    response: wire<{ provider: EmailProvider | null }>(),
    handle: ({ query }) => ({ provider: PROVIDERS.find(([domain]) => domain.test(query.email))?.[1] ?? null }),
  }),
];
