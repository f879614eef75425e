/*
 * Decides from the sender and the subject whether a new ticket is spam and which tags it gets.
 */
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { SpamAddress } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import type { HelpDesk } from "../help-desk.types";
import { deleteRecord } from "../records/records";

function isListed(list: SpamAddress[], from: string): boolean {
  const address = from.toLowerCase();
  const names = [address, address.split("@")[1]];
  return list.some(({ email }) => names.includes(email.toLowerCase().replace(/^@/, "")));
}

/** Takes back "Block sender". Only an admin unblocks a whole domain. */
export function unblockSender(backend: Backend, address: string): void {
  const { blockedEmails } = backend.workspace.helpDesk.records;
  const blocked = blockedEmails.find(({ email }) => email.toLowerCase() === address.toLowerCase());
  if (blocked) deleteRecord(backend, "blockedEmails", blocked);
}

/** Applies the sender lists and the ticket rules to an incoming e-mail. */
export function screenEmail({ records }: HelpDesk, from: string, subject: string) {
  // Trust wins over a block, so one address can be let through from a blocked domain.
  const isSpam = isListed(records.blockedEmails, from) && !isListed(records.trustedEmails, from);
  const tagIDs = records.rules.flatMap(({ subjectContains, tagID }) =>
    subjectContains && tagID && subject.toLowerCase().includes(subjectContains.toLowerCase()) ? [tagID] : [],
  );
  // Several rules may give the same tag, and the set keeps it once.
  return { silo: isSpam ? TicketSilo.Spam : TicketSilo.Tickets, tagIDs: [...new Set(tagIDs)] };
}
