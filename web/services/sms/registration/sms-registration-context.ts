/*
 * Decides whether a number needs registration and which of the two forms applies, then picks the
 * brands that fit that form. Brand details have no guaranteed shape, so all reads of them go
 * through one helper that falls back to an empty string.
 */
import { SmsNumberType, type SmsPhoneNumber } from "../sms.types";
import { SMS_LEGAL_FORMS, type SmsBrand } from "./registration.types";

export type SmsFormKind = "tenDlc" | "tollFree";

export interface SmsRegistrationContext {
  countryCode: "US" | "CA";
  formKind: SmsFormKind;
}

/** Whether carriers must approve the business and its messages before the number may send. */
export function isSmsRegistrationRequired({ countryCode, numberType }: { countryCode: string; numberType: string }) {
  // A toll-free number needs it in both countries, a ten-digit one only in the US; a Canadian
  // ten-digit number therefore gives false.
  if (numberType === SmsNumberType.TollFreeNumber) return countryCode === "US" || countryCode === "CA";
  return numberType === SmsNumberType.TenDigitLongCode && countryCode === "US";
}

export function getSmsRegistrationContext({
  country_code: countryCode,
  type,
}: Pick<SmsPhoneNumber, "country_code" | "type">): SmsRegistrationContext | null {
  // Narrows the code to the two literals that the result allows, which the boolean check below
  // cannot do for the type checker.
  if (countryCode !== "US" && countryCode !== "CA") return null;
  if (!isSmsRegistrationRequired({ countryCode, numberType: type })) return null;
  return { countryCode, formKind: type === SmsNumberType.TollFreeNumber ? "tollFree" : "tenDlc" };
}

/**
 * The values that a brand's `type` may have for each form, such as `TENDLC_NON_PROFIT` for
 * `tenDlc`.
 */
export const SMS_BRAND_TYPES: Record<SmsFormKind, string[]> = {
  tenDlc: SMS_LEGAL_FORMS.map((form) => `TENDLC_${form}`),
  tollFree: [SmsNumberType.TollFreeNumber],
};

function readDetail({ details }: SmsBrand, name: "type" | "name" | "legalName"): string {
  // Anything but an object yields undefined, as `Reflect.get` throws on a primitive or null.
  const value: unknown = typeof details === "object" && details !== null ? Reflect.get(details, name) : undefined;
  return typeof value === "string" ? value : "";
}

export const filterSmsBrandsByFormKind = (brands: SmsBrand[], formKind: SmsFormKind): SmsBrand[] =>
  brands.filter((brand) => SMS_BRAND_TYPES[formKind].includes(readDetail(brand, "type")));

/**
 * Blank names are skipped: with the name "  " and the legal name "Acme" the result is "Acme", and
 * with both blank it is the id.
 */
export const getSmsBrandDisplayName = (brand: SmsBrand): string =>
  [readDetail(brand, "name"), readDetail(brand, "legalName")].find((name) => name.trim()) ?? brand.id;

export const hasSmsCampaign = (number: SmsPhoneNumber): boolean => Boolean(number.campaign_id);
