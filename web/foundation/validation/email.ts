/** One "@", no blanks, and a "." somewhere inside the domain. */
export const EMAIL_PATTERN = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

export const DOMAIN_PATTERN = /^[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?(?:\.[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?)*$/i;

/** What mail servers commonly take: no dot at the ends of the name or twice in a row, and a real top-level domain. */
const STRICT_EMAIL = /^[\w'+-]+(?:\.[\w'+-]+)*@(?:[a-z\d](?:[a-z\d-]*[a-z\d])?\.)+[a-z]{2,}$/i;

export function isValidEmail(text: string): boolean {
  return STRICT_EMAIL.test(text);
}

/** A domain of at least two labels. Surrounding blanks and upper case are accepted. */
export function isValidDomainName(name: string): boolean {
  return name.includes(".") && DOMAIN_PATTERN.test(name.trim());
}

/** Parses a typed or pasted list into unique, lower-case e-mail addresses. */
export function parseEmailList(text: string): string[] {
  return [...new Set(text.toLowerCase().split(/[\s,;]+/))].filter(Boolean);
}

export function splitCommaList(text: string): string[] {
  return text
    .split(",")
    .map((piece) => piece.trim())
    .filter(Boolean);
}

export function validEmailsFromList(text: string): string[] {
  return parseEmailList(text).filter(isValidEmail);
}

/** @public */
export function countValidEmails(text: string): number {
  return validEmailsFromList(text).length;
}
