export interface TwilioAccount {
  sid: string;
  friendly_name: string;
}

export interface TwilioCredentials {
  account_sid: string;
  auth_token: string;
}

export interface TwilioPhoneNumber {
  sid: string;
  phone_number: string;
  /** The number's messages arrive as chats. */
  enabled: boolean;
  /** The chatting team that receives them. */
  group_id?: number;
}

/** In the license properties. */
export const TwilioErrorCode = {
  InactiveAccount: "inactive_account",
  InvalidCredentials: "invalid_credentials",
} as const;
