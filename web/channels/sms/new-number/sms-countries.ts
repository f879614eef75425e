/*
 * Holds the countries on offer with their number types, and the texts that explain a choice. The
 * description and the notice both ask `isSmsRegistrationRequired`, so they can't disagree about a
 * kind.
 */
import { isSmsRegistrationRequired } from "@/services/sms/registration/sms-registration-context";
import { SmsNumberType } from "@/services/sms/sms.types";

const { TenDigitLongCode, TollFreeNumber, VirtualLongNumber } = SmsNumberType;

/**
 * Country and type travel as one value, which the wizard spreads into both the requirements lookup
 * and the purchase.
 */
export interface SmsNumberKind {
  countryCode: string;
  numberType: SmsNumberType;
}

/** The types of number that each country offers, its default first. */
export const SMS_COUNTRIES: Record<string, [SmsNumberType, ...SmsNumberType[]]> = {
  US: [TenDigitLongCode, TollFreeNumber],
  CA: [TenDigitLongCode, TollFreeNumber],
  GB: [VirtualLongNumber],
  AU: [VirtualLongNumber],
  DE: [VirtualLongNumber],
  PL: [VirtualLongNumber],
  SE: [VirtualLongNumber],
};

/**
 * Has to be a pair that `SMS_COUNTRIES` offers; this type is also the first one listed for US.
 */
export const DEFAULT_NUMBER_KIND: SmsNumberKind = { countryCode: "US", numberType: TenDigitLongCode };

/**
 * Typed by every number type, so adding a type without a text fails to compile.
 */
export const NUMBER_TYPE_DESCRIPTIONS: Record<SmsNumberType, string> = {
  [TenDigitLongCode]: "A number with a local area code, for conversations with nearby customers.",
  [TollFreeNumber]: "A nationwide number, for support and notifications at a higher volume.",
  [VirtualLongNumber]: "A mobile number that your customers can text and reply to.",
};

export const describeRegistration = (kind: SmsNumberKind): string =>
  isSmsRegistrationRequired(kind) ? "Needs carrier registration before it can send." : "Needs no carrier registration.";

/**
 * Registration takes precedence: a virtual long number that needs it gets that notice and not the
 * one about the address. A kind that matches neither gets undefined.
 */
export function getNumberNotice(kind: SmsNumberKind): string | undefined {
  if (isSmsRegistrationRequired(kind))
    return "After you get the number, register your business and what you send. Carrier review can take up to 14 business days.";
  return kind.numberType === VirtualLongNumber ? "You need a business address in this country." : undefined;
}
