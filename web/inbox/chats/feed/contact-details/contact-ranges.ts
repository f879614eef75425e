import type { PhoneLibrary } from "@/foundation/validation/phone-validation";

interface TextRange {
  start: number;
  end: number;
}

export interface ContactRange extends TextRange {
  type: "email" | "phone";
  /** As written. */
  value: string;
  e164?: string;
}

// The bounds keep the search linear on long texts without spaces.
const EMAIL = /[\p{L}\d][\p{L}\d._%+-]{0,63}@(?:[\p{L}\d-]{1,63}\.){1,8}\p{L}{2,24}/gu;

/** A text with more holds figures, among which the search for numbers would take too long. */
const MAX_DIGITS = 1000;

/** Seven digits in a row, give or take what people put between them. */
export const hasPhoneCandidate = (text: string): boolean =>
  /\d(?:[ ().-]{0,2}\d){6}/.test(text) && text.replace(/\D/g, "").length <= MAX_DIGITS;

/** A cheap test that spares most messages the detection and its code. */
export const mayHoldContactDetails = (text: string): boolean => text.includes("@") || hasPhoneCandidate(text);

export const overlapsAny = (range: TextRange, others: TextRange[]): boolean =>
  others.some(({ start, end }) => range.start < end && range.end > start);

export const findEmailRanges = (text: string): ContactRange[] =>
  [...text.matchAll(EMAIL)].map(({ index, 0: value }) => ({
    type: "email",
    start: index,
    end: index + value.length,
    value,
  }));

export function findPhoneRanges(library: PhoneLibrary, text: string, country: string | undefined): ContactRange[] {
  return library
    .findPhoneNumbersInText(text, country && library.isSupportedCountry(country) ? country : undefined)
    .map(({ startsAt: start, endsAt: end, number }) => ({
      type: "phone",
      start,
      end,
      value: text.slice(start, end),
      e164: number.number,
    }));
}
