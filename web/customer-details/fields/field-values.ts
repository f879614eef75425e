import { dateToInstant } from "@/foundation/format/date.convert";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { normalizeUrl } from "@/foundation/links/normalize-url";
import { safeLink } from "@/foundation/links/safe-link";
import { CustomerPropertyType, type CustomerPropertyValue } from "@/services/customer-data/customer-properties.types";

export const MAX_TEXT_LENGTH = 2500;

const grouped = (count: number) => count.toLocaleString("en-US");

export const fieldTexts = {
  addValue: "Add value",
  selectValue: "Select value",
  enterValue: "Enter value",
  noValue: "—",
  booleanYes: "Yes",
  booleanNo: "No",
  invalidNumber: "Please enter a valid number",
  invalidUrl: "Please enter a valid URL",
  invalidDate: "Please enter a valid date",
  invalidValue: "Please enter a valid value",
  charactersUsed: (used: number, max: number) => `${grouped(used)} of ${grouped(max)} characters used`,
  limitExceeded: (max: number) => `This field can't exceed ${grouped(max)} characters.`,
};

/** A typed URL with its scheme added; null unless it is a web address with a real host. */
export function parseTypedUrl(text: string): string | null {
  const url = normalizeUrl(text);
  const link = /\s/.test(url) ? null : safeLink(url);
  if (!link) return null;
  const { hostname, username } = new URL(link);
  return !username && /\.[^.]+$/.test(hostname) ? url : null;
}

/** Only "https://" is dropped, so that an edited display form is normalized back to the same scheme. */
export const getUrlDisplayText = (url: string): string => url.replace(/^https:\/\//i, "");

/** The local day of a plain date or a timestamp; undefined for any other text. */
export function parseFieldDate(text: string): Date | undefined {
  if (!/^\d{4}-\d\d-\d\d/.test(text)) return undefined;
  // A plain date would be read as midnight in UTC, which is the day before in the west.
  const date = new Date(text.includes("T") ? text : `${text}T00:00`);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

export function formatFieldDate(text: string): string {
  const date = parseFieldDate(text);
  return date ? formatDate(dateToInstant(date), DateFormat.DateOnlyMedium) : text;
}

type ParsedInput = { ok: true; value: CustomerPropertyValue | null } | { ok: false; error: string };

const accept = (value: CustomerPropertyValue | null): ParsedInput => ({ ok: true, value });
const refuse = (error: string): ParsedInput => ({ ok: false, error });

/** Turns typed text into the value to store. Blank text clears the field. */
export function parseCustomerPropertyInput(type: CustomerPropertyType, input: string): ParsedInput {
  const text = input.trim();
  if (!text) return accept(null);
  switch (type) {
    case CustomerPropertyType.Number:
      return Number.isFinite(Number(text)) ? accept(Number(text)) : refuse(fieldTexts.invalidNumber);
    case CustomerPropertyType.Link: {
      const url = parseTypedUrl(text);
      return url ? accept(url) : refuse(fieldTexts.invalidUrl);
    }
    case CustomerPropertyType.Timestamp:
      return parseFieldDate(text) ? accept(text) : refuse(fieldTexts.invalidDate);
    case CustomerPropertyType.Bool:
      return text === "true" || text === "false" ? accept(text === "true") : refuse(fieldTexts.invalidValue);
    case CustomerPropertyType.Text:
      return text.length > MAX_TEXT_LENGTH ? refuse(fieldTexts.limitExceeded(MAX_TEXT_LENGTH)) : accept(text);
    default:
      return accept(text);
  }
}
