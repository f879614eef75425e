/**
 * Assembles one case-insensitive expression from named pieces and tests a whole text against it.
 * The part before the @ is a row of atoms joined by dots or a quoted string; the part after it is
 * at least two labels joined by dots, or a literal in brackets.
 */
const ATOM = String.raw`[a-z0-9!#$%&'*+/=?^_\`{|}~-]+`;
const QUOTED = String.raw`"(?:[\x01-\x08\x0b\x0c\x0e-\x1f\x21\x23-\x5b\x5d-\x7f]|\\[\x01-\x09\x0b\x0c\x0e-\x7f])*"`;
const LABEL = "[a-z0-9](?:[a-z0-9-]*[a-z0-9])?";
/**
 * 0 to 255 without leading zeros: "255" and "7" match, "256" and "07" don't.
 */
const BYTE = "(?:25[0-5]|2[0-4][0-9]|1[0-9]{2}|[1-9]?[0-9])";
const LITERAL = String.raw`[a-z0-9-]*[a-z0-9]:(?:[\x01-\x08\x0b\x0c\x0e-\x1f\x21-\x5a\x53-\x7f]|\\[\x01-\x09\x0b\x0c\x0e-\x7f])+`;

/** An e-mail address as defined by RFC 5322. */
const PATTERN = new RegExp(
  String.raw`^(?:${ATOM}(?:\.${ATOM})*|${QUOTED})@(?:(?:${LABEL}\.)+${LABEL}|\[(?:${BYTE}(?:\.${BYTE}){3}|${LITERAL})\])$`,
  "i",
);

export const isEmailAddress = (text: string) => PATTERN.test(text);
