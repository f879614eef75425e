export const WhatsAppNumberStatus = {
  Connected: "CONNECTED",
  Disconnected: "DISCONNECTED",
  Pending: "PENDING",
  Flagged: "FLAGGED",
  Restricted: "RESTRICTED",
  Banned: "BANNED",
  Offline: "OFFLINE",
} as const;
export type WhatsAppNumberStatus = (typeof WhatsAppNumberStatus)[keyof typeof WhatsAppNumberStatus];

export type WhatsAppCodeVerificationStatus = "NOT_VERIFIED" | "VERIFIED" | "EXPIRED";

/** How Meta delivers a verification code. */
export type WhatsAppCodeMethod = "SMS" | "VOICE";

export interface WhatsAppPhoneNumber {
  id: string;
  display_phone_number: string;
  /** The business name that Meta verified. */
  verified_name: string;
  status: WhatsAppNumberStatus;
  code_verification_status: WhatsAppCodeVerificationStatus;
  /** The number is registered with this product, so that its messages arrive as chats. */
  ruxo_registered: boolean;
}

export interface WhatsAppInfo {
  onboarded: boolean;
  connected: boolean;
  /** The business came from the legacy products and has to connect the channel once more. */
  setup_required: boolean;
}

export interface WhatsAppBannedUsers {
  users: string[];
}

export interface WhatsAppBanTarget {
  phoneNumberId: string;
  /** The customer's number, without a leading plus. */
  whatsAppUserId: string;
}

export const WhatsAppErrorCode = {
  AlreadyRegisteredElsewhere: "already_registered_elsewhere",
  RateLimitExceeded: "rate_limit_exceeded",
  NotRegistered: "not-registered",
  ReEngagementRequired: "re-engagement-required",
  InvalidCode: "invalid_code",
  /** In the license properties, with `phone_number` in its `meta`. */
  PhoneNumberDisconnected: "PHONE_NUMBER_DISCONNECTED",
} as const;

/** Whether the number's messages arrive as chats. */
export const isServingInbox = (number: WhatsAppPhoneNumber): boolean =>
  number.status === WhatsAppNumberStatus.Connected && number.ruxo_registered;
