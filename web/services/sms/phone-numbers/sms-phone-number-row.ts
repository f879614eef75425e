/*
 * Turns a number as the service sends it into the texts of a table row, with the status passed
 * through unchanged.
 */
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { isSmsNumberType, type SmsNumberStatus, SmsNumberType, type SmsPhoneNumber } from "../sms.types";

export interface SmsPhoneNumberRow {
  id: string;
  country: string;
  phoneNumber: string;
  numberType: string | null;
  status: SmsNumberStatus;
}

export function getSmsNumberTypeLabel(type: string): string | null {
  // A type outside `SmsNumberType` gets no label; ten-digit and virtual long numbers share "Local
  // number".
  if (!isSmsNumberType(type)) return null;
  return type === SmsNumberType.TollFreeNumber ? "Toll-free" : "Local number";
}

/**
 * Adds the plus sign only where it is absent, so "15550100" and "+15550100" both reach the
 * formatter as "+15550100".
 */
export const formatSmsPhoneNumber = (digits: string): string =>
  formatPhoneNumber(digits.startsWith("+") ? digits : `+${digits}`);

export const toSmsPhoneNumberRow = (number: SmsPhoneNumber): SmsPhoneNumberRow => ({
  id: number.phone_number_id,
  country: getRegionNameOrCode(number.country_code),
  phoneNumber: formatSmsPhoneNumber(number.phone_number),
  numberType: getSmsNumberTypeLabel(number.type),
  status: number.status,
});
