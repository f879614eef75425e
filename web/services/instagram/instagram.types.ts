export const InstagramErrorCode = {
  InvalidCredentials: "invalid_credentials",
  AccountActionRequired: "account_action_required",
  MissingPermissions: "missing_permissions",
  AccountNotProfessional: "account_not_professional",
} as const;

export interface InstagramAccountError {
  code: string;
  meta: { ig_account_id: string; username?: string };
}

export interface InstagramInfo {
  onboarded: boolean;
  connected: boolean;
  /** The business came from the legacy products and has to connect the channel once more. */
  setup_required?: boolean;
  errors: InstagramAccountError[];
}

export interface InstagramAccount {
  id: string;
  username: string;
  name: string;
  /** The URL of the profile image; empty without one. */
  profile_pic: string;
}

export interface InstagramConnectRequest {
  /** The consent page returns here, with `ig_result` set to an `InstagramConsentResult`. */
  redirect_uri: string;
  /** The account to reconnect. */
  account_id?: string;
}

export type InstagramConsentResult = "connected" | "reconnected" | "denied" | "failed";
