import { remove } from "es-toolkit";
import type { ForwardingEmail, Mailbox } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import type { HelpDesk } from "../help-desk.types";
import { notifyOfRecord, updateRecord } from "../records/records";

/** Returns the help desk's own address for a mailbox, or for the default inbox. */
export const getInboxAddress = ({ license }: HelpDesk, mailbox?: Mailbox): string =>
  `${license.ID}${mailbox ? `-${mailbox.name}` : ""}@${license.settings.defaultMailboxSuffix}`;

/** Whether mail to one of the business's own addresses is known to arrive. */
export function isForwarded({ license: { flags, settings }, records }: HelpDesk, email: string): boolean {
  const working = records.mailboxes.filter(({ isActive }) => isActive).map(({ description }) => description);
  if (flags.defaultInboxAddressUsed ?? flags.defaultInboxUsed) working.push(settings.defaultMailboxDescription);
  return working.some((address) => address?.toLowerCase() === email);
}

export function endTests(
  backend: Backend,
  isEnded: (test: ForwardingEmail) => boolean,
  outcome: Pick<ForwardingEmail, "state" | "reason">,
): void {
  for (const test of remove(backend.workspace.forwardingTests, isEnded))
    notifyOfRecord(backend, "forwardingEmails", "update", Object.assign(test, outcome));
}

/** Any mail to an inbox address proves its forwarding: the address turns active, and its tests pass. */
export function confirmForwarding(backend: Backend, to: string | undefined): void {
  const { helpDesk } = backend.workspace;
  const { license, records } = helpDesk;
  const mailbox = records.mailboxes.find((candidate) => getInboxAddress(helpDesk, candidate) === to);
  if (!mailbox && to !== getInboxAddress(helpDesk)) return;
  if (mailbox && !mailbox.isActive) updateRecord(backend, "mailboxes", mailbox, { isActive: true });
  if (!mailbox && !license.flags.defaultInboxAddressUsed)
    updateRecord(backend, "licenses", license, { flags: { defaultInboxAddressUsed: true } });
  for (const address of records.replyAddresses) {
    if (!address.verified && isForwarded(helpDesk, address.email))
      updateRecord(backend, "replyAddresses", address, { verified: true });
  }
  endTests(backend, ({ mailboxID }) => mailboxID === (mailbox?.ID ?? null), { state: "passed" });
}
