import { safeLink } from "@/foundation/links/safe-link";

const CONTACT_SCHEMES = /^(mailto|tel|sms):/i;

/** A link of an e-mail in the form in which it may be followed; undefined for any but web, mail and phone links. */
export function normalizeMailLink(address: string | null): string | undefined {
  if (address && CONTACT_SCHEMES.test(address)) return address.replace(/\s/g, "");
  const href = safeLink(address, { inMessage: true });
  if (!href) return undefined;
  const url = new URL(href);
  // A user name alone only serves to disguise the host: https://bank.example@evil.example.
  if (!url.password) url.username = "";
  return url.href;
}
