import type { CountryCode, PhoneNumber } from "libphonenumber-js/max";
import { memoize } from "../async/data";

export type PhoneLibrary = typeof import("libphonenumber-js/max");
export type PhoneCheck = { ok: true; e164: string } | { ok: false; message: string };

/** The rules of every country are large: they load when somebody first edits a number. */
export const loadPhoneMetadata = memoize((): Promise<PhoneLibrary> => import("libphonenumber-js/max"));

export function supportedCountryOrNone(library: PhoneLibrary, country?: string): CountryCode | undefined {
  return country && library.isSupportedCountry(country) ? country : undefined;
}

/** "00" is how an international number is dialled where phones have no "+". */
const clean = (input: string) => input.trim().replace(/^00/, "+");

function parse(library: PhoneLibrary, number: string, country?: string): PhoneNumber | undefined {
  return library.parsePhoneNumberFromString(number, supportedCountryOrNone(library, country));
}

/** An empty input is valid: the customer then has no number. */
export function validatePhoneNumber(library: PhoneLibrary, input: string, country?: string): PhoneCheck {
  const number = clean(input);
  if (!number) return { ok: true, e164: "" };
  const parsed = parse(library, number, country);
  if (parsed?.isValid()) return { ok: true, e164: parsed.number };
  const lacksCountry = !supportedCountryOrNone(library, country) && /^[\d\s().-]+$/.test(number);
  return {
    ok: false,
    message: lacksCountry ? "Include a country code starting with +" : "Enter a valid phone number",
  };
}

export function normalizePhoneNumber(library: PhoneLibrary, input: string, country?: string): string {
  const number = clean(input);
  return number && (parse(library, number, country)?.number ?? number);
}
