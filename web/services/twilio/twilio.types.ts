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
