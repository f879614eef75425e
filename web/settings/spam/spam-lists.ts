/*
 * Holds the wording of both spam lists and tells a domain from an email address, for the form and
 * the delete dialog alike.
 */
import type { SpamListType } from "@/services/fernholt/spam/spam.instance";

/**
 * "satisfies" demands an entry for each list type yet keeps the exact keys, so a misspelled text
 * fails to compile.
 */
export const SPAM_LIST_TEXTS = {
  trusted: {
    description: "Email addresses and domains added to your trusted list won't be treated as spam.",
    empty: "No trusted emails found. Add some using the form above.",
    added: "Trusted address added.",
    notAdded: "Failed to add trusted address.",
    deleted: "Trusted address deleted.",
    notDeleted: "Failed to delete trusted address.",
  },
  blocked: {
    description: "Email addresses and domains added to your blocked list will be treated as spam.",
    empty: "No blocked emails found. Add some using the form above.",
    added: "Blocked address added.",
    notAdded: "Failed to add blocked address.",
    deleted: "Blocked address deleted.",
    notDeleted: "Failed to delete blocked address.",
  },
} satisfies Record<SpamListType, object>;

/** A domain may be written with a leading "@". */
export function describeSender(email: string): { kind: "email address" | "domain"; value: string } {
  const value = email.replace(/^@/, "");
  return { kind: value.includes("@") ? "email address" : "domain", value };
}
