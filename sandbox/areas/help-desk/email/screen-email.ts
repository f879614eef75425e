import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { SpamAddress } from "@/services/fernholt/help-desk.types";
import type { HelpDesk } from "../help-desk.types";

function isListed(list: SpamAddress[], from: string): boolean {
  const address = from.toLowerCase();
  const names = [address, address.split("@")[1]];
  return list.some(({ email }) => names.includes(email.toLowerCase().replace(/^@/, "")));
}

/** Applies the sender lists and the ticket rules to an incoming e-mail. */
export function screenEmail({ records }: HelpDesk, from: string, subject: string) {
  const isSpam = isListed(records.blockedEmails, from) && !isListed(records.trustedEmails, from);
  const tagIDs = records.rules.flatMap(({ subjectContains, tagID }) =>
    subjectContains && tagID && subject.toLowerCase().includes(subjectContains.toLowerCase()) ? [tagID] : [],
  );
  return { silo: isSpam ? TicketSilo.Spam : TicketSilo.Tickets, tagIDs: [...new Set(tagIDs)] };
}
