import type { AccountRole } from "./account-roles";
import type { Product } from "./products/products";

export interface AccountRoleEntry {
  product: Product;
  role: AccountRole;
  /** `extension` marks a role that an application added; counts ignore it. */
  type: string;
  organization_id: string;
  /** Names of scopes, separated by commas. */
  scope?: string;
}

/** A user of the organization, as stored by the accounts service. */
export interface Account {
  account_id: string;
  /** In lower case, this is the user's agent id in chats. */
  email: string;
  name: string;
  created_at?: string;
  roles: AccountRoleEntry[];
  properties: {
    avatar_url?: string;
    active?: boolean;
    /** Two-factor authentication is on. */
    mfa?: boolean;
    quintaro?: {
      /** The person's access to chats is suspended. */
      suspended?: boolean;
    };
  };
}

/** The account as the service sends it, which leaves out an empty list of roles. */
export type AccountResponse = Omit<Account, "roles"> & Partial<Pick<Account, "roles">>;

export const VerificationMethod = { Email: "email", Totp: "totp" } as const;
export type VerificationMethod = (typeof VerificationMethod)[keyof typeof VerificationMethod];

export const ExternalLoginMethod = { Google: "google", Microsoft: "microsoft", Saml: "saml" } as const;
export type ExternalLoginMethod = (typeof ExternalLoginMethod)[keyof typeof ExternalLoginMethod];

/** A third-party account that the user signs in with. */
export interface ExternalIdentity {
  login_method: ExternalLoginMethod;
  email: string;
}

export interface RoleAssignment {
  product: Product;
  role: AccountRole;
}

export interface AccountInvitation {
  email: string;
  name: string;
  roles: RoleAssignment[];
}

/** Without templates, the service sends its standard message for the product. */
export interface WelcomeEmail {
  product: Product;
  email?: string;
  new_account_template_alias?: string;
  existing_account_template_alias?: string;
  template_model?: Record<string, string>;
}

export interface MfaStatus {
  enabled: boolean;
  /** The account signs in through an identity provider, which is in charge of its second factor. */
  external_identity: boolean;
}

export interface TotpToken {
  mfa_token: string;
  /** The key for an authentication app, as an `otpauth` URL and as text. */
  mfa_data?: { url: string; secret: string };
}

/** What an account has chosen for one organization. */
export interface AccountOrganizationSettings {
  avatar_url: string | null;
}
