import { uniqWith } from "es-toolkit";
import { isValidEmail } from "@/foundation/validation/email";
import type { TicketRecipient } from "@/services/fernholt/tickets/tickets.types";

export const MOST_RECIPIENTS = 20;
export const REQUESTER_IN_CC = "Contact email cannot be in CC";
export const INVALID_EMAIL = "Enter a valid email address.";

export const isSameEmail = (a: string, b: string): boolean => a.trim().toLowerCase() === b.trim().toLowerCase();

/** What is wrong with a CC address, given those before it. A blank one is left out, so it is fine. */
export function getRecipientError(email: string, requesterEmail: string, earlier: string[]): string | undefined {
  if (!email.trim()) return undefined;
  if (!isValidEmail(email.trim())) return INVALID_EMAIL;
  if (isSameEmail(email, requesterEmail)) return REQUESTER_IN_CC;
  return earlier.some((other) => isSameEmail(other, email)) ? "This recipient is already added." : undefined;
}

/** An address that was there before keeps its name. */
export const toRecipients = (emails: string[], before: TicketRecipient[]): TicketRecipient[] =>
  uniqWith(emails.map((email) => email.trim()).filter(Boolean), isSameEmail).map((email) => ({
    ...before.find((other) => isSameEmail(other.email, email)),
    email,
  }));
