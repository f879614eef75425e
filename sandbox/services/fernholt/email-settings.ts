/*
 * Registers the routes for e-mail domains, mailbox names and the forwarding of support e-mails. To
 * set up forwarding, a client can have the instructions mailed out and then post a test letter;
 * `deliver` runs later on a timer and, if the address belongs to an inbox, turns the letter into a
 * ticket and marks that inbox as working. Changes are written first and then announced through
 * `recordChanged`, so listeners see the new state.
 */
import type { EmailDomain, ForwardingEmail, Mailbox } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../backend";
import { type Fields, getOptionalText, getText } from "../../fields";
import { invalid, ServiceError } from "../../service-error";
import { sendEmail } from "../../workspace/emails";
import { receiveEmail } from "../../workspace/help-desk/incoming-emails";
import { touch } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { requireAgent, requireEditor } from "./find-agent";

/**
 * In milliseconds, so a test letter arrives about one second after the request.
 */
const DELIVERY_TIME = 1000;

/**
 * Spaces around the address are trimmed, those within it are refused. The check is loose: "a@b"
 * passes.
 */
function getEmail(body: Fields): string {
  const email = getText(body, "email").trim();
  if (!/^\S+@\S+$/.test(email)) throw invalid("`email` must be an e-mail address");
  return email;
}

/** The help desk sees only its own world: there every name ending in ".example" has the records that it needs. */
const hasDnsRecords = ({ name }: EmailDomain) => name.toLowerCase().endsWith(".example");

/** Where e-mails come in, and from which domains they are answered. */
export function defineEmailSettings(service: Service, backend: Backend): void {
  const { helpDeskEvents } = backend;
  // Read anew at each use, so handlers and the delayed `deliver` work on the current workspace
  // even if `backend.workspace` has been replaced meanwhile.
  const getHelpDesk = () => backend.workspace.helpDesk;

  function findDomain(c: SandboxContext): EmailDomain {
    requireEditor(backend, c);
    const domain = getHelpDesk().records.emailDomains.find(({ ID }) => ID === c.req.param("id"));
    if (!domain) throw new ServiceError("notFound", "There is no such record", { status: 404 });
    return domain;
  }

  service.post("/v1/emailDomains/available", async (c) => {
    requireAgent(backend, c);
    const name = getText(await readJson(c), "name").toLowerCase();
    return answer(c, { available: !getHelpDesk().records.emailDomains.some((domain) => domain.name === name) });
  });
  service.post("/v1/emailDomains/:id/verify", (c) => {
    const domain = findDomain(c);
    // Throws before the status is touched, so a failed check leaves the domain as it was. Both
    // records are reported at once, as "TXT record missing" and "CNAME record missing".
    if (!hasDnsRecords(domain)) {
      const errors = ["TXT", "CNAME"].map((type) => ({ message: `${type} record missing` }));
      throw new ServiceError("validation", "The domain is not set up", { status: 422, data: { errors } });
    }
    domain.status = "active";
    helpDeskEvents.emit("recordChanged", { target: "emailDomains", action: "update", record: touch(domain) });
    return answer(c, domain);
  });

  service.get("/v1/mailboxes/nextName", (c) => {
    requireAgent(backend, c);
    // The name is only a suggestion: nothing reserves it or compares it with existing mailboxes.
    return answer(c, { name: newId().slice(0, 6).toLowerCase() });
  });

  service.put("/v1/licenses/:id/forwardingInstructions", async (c) => {
    requireEditor(backend, c);
    const { license } = getHelpDesk();
    // The parameter is text, so the license's id is turned into text before the strict comparison.
    if (c.req.param("id") !== String(license.ID)) {
      throw new ServiceError("notFound", "License not found", { status: 404 });
    }
    const address = `${license.ID}@${license.settings.defaultMailboxSuffix}`;
    const text = `Please forward a copy of our support e-mails to ${address}.`;
    sendEmail(backend.workspace, { to: getEmail(await readJson(c)), subject: "How to set up e-mail forwarding", text });
    return answer(c);
  });

  /** Whoever forwards the address has told the help desk so; the letter comes back only from there. */
  function findTarget({ email, mailboxID }: ForwardingEmail): Mailbox | "default" | undefined {
    const { license, records } = getHelpDesk();
    // A letter without a `mailboxID` is meant for the default inbox, whose address is kept in
    // `defaultMailboxDescription`. For other mailboxes both the id and the address must match.
    if (!mailboxID) return license.settings.defaultMailboxDescription === email ? "default" : undefined;
    return records.mailboxes.find(({ ID, description }) => ID === mailboxID && description === email);
  }

  function deliver(letter: ForwardingEmail): void {
    // The target is looked up on delivery, not on posting, so a mailbox changed within that second
    // counts as it is now. Without a match the letter is dropped silently, as the request was
    // answered long before.
    const target = findTarget(letter);
    if (!target) return;
    const { license } = getHelpDesk();
    receiveEmail(backend, {
      from: letter.email,
      to:
        target === "default"
          ? undefined
          : `${target.licenseID}-${target.name}@${license.settings.defaultMailboxSuffix}`,
      subject: "Your e-mail forwarding works",
      text: "This test e-mail has come back as a ticket.",
    });
    // The default inbox has no mailbox record here, so its use is noted as a flag on the license;
    // other mailboxes carry their own `isActive`.
    if (target === "default") {
      license.flags.defaultInboxAddressUsed = true;
      helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
    } else {
      target.isActive = true;
      helpDeskEvents.emit("recordChanged", { target: "mailboxes", action: "update", record: touch(target) });
    }
    // Comes last, so that whoever hears of the letter has already been told of the changed inbox.
    helpDeskEvents.emit("recordChanged", { target: "forwardingEmails", action: "update", record: letter });
  }

  service.post("/v1/forwardingEmails", async (c) => {
    requireEditor(backend, c);
    const body = await readJson(c);
    // A missing `mailboxID` becomes null, which `findTarget` reads as the default inbox. The
    // letter isn't added to the records; only the timer holds it.
    const letter = { ID: newId(), email: getEmail(body), mailboxID: getOptionalText(body, "mailboxID") ?? null };
    // `unref` lets the process end while a letter is still on its way.
    setTimeout(deliver, DELIVERY_TIME, letter).unref();
    return answer(c, letter, 201);
  });
}
