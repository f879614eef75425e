export interface SmsInfo {
  onboarded: boolean;
  connected: boolean;
  /** The channel still asks for its one-time set-up. */
  setup_required: boolean;
}

export const SmsNumberType = {
  TenDigitLongCode: "TEN_DIGIT_LONG_CODE",
  TollFreeNumber: "TOLL_FREE_NUMBER",
  VirtualLongNumber: "VIRTUAL_LONG_NUMBER",
} as const;
export type SmsNumberType = (typeof SmsNumberType)[keyof typeof SmsNumberType];

export const isSmsNumberType = (value: unknown): value is SmsNumberType =>
  Object.values<unknown>(SmsNumberType).includes(value);

export type SmsNumberStatus =
  | "active"
  | "in-review"
  | "registration-required"
  | "campaign-rejection"
  | "brand-rejection"
  | "campaign-update-required"
  | "support-required"
  | "empty-keyword-replies";

export interface SmsPhoneNumber {
  phone_number_id: string;
  country_code: string;
  /** Digits, with or without a leading "+". */
  phone_number: string;
  /** An `SmsNumberType`, unless the service has learned a new one. */
  type: string;
  status: SmsNumberStatus;
  /** Not empty once a messaging program covers the number. */
  campaign_id?: string;
}

export interface SmsKeywordReplies {
  replies: { keyword: string; message: string }[];
}

export interface SmsRequirementsLookup {
  numberType: SmsNumberType;
  countryCode: string;
  clientType?: string;
  capabilities?: string[];
}

/** A detail that a country's regulator wants to know before a number is sold. */
export interface SmsNumberRequirement {
  key: string;
  name?: string;
  type: "TEXT" | "INTEGER" | (string & {});
  required: boolean;
  description: string;
  min_length?: number;
  max_length?: number;
  pattern?: string;
  min?: number;
  max?: number;
  options?: { key: string; name: string }[];
  input_type?: "text" | "email" | "tel" | "url";
}

export interface SmsPurchase {
  countryCode: string;
  numberType: SmsNumberType;
  requirements: { key: string; value: string | number }[];
}

/** The purchase of a number, which the carrier takes a while to decide. */
export interface SmsResourceRequest {
  id: string;
  country_code: string;
  type: string;
  status: "pending" | "completed" | "rejected";
  phone_number_id?: string;
}

/** Values of `code` in an error's data. */
export const SmsErrorCode = { PhoneNumberPurchaseInProgress: "PhoneNumberPurchaseInProgress" } as const;
