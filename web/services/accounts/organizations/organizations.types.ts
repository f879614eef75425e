import type { Product } from "../products/products";

export interface CompanyDetails {
  name?: string;
  industry?: string;
  company_size?: string;
  audience?: string[];
  website?: string;
  phone?: string;
  street?: string;
  city?: string;
  state?: string;
  zipcode?: string;
  country?: string;
  facebook?: string;
  twitter?: string;
  linkedin?: string;
  instagram?: string;
}

/** The business whose staff the accounts belong to. */
export interface Organization {
  organization_id: string;
  name?: string;
  created_at?: string;
  products: { product: Product; created_at: string }[];
  /** Where each product's sign-up came from. */
  tracking?: Partial<Record<Product, Record<string, unknown>>>;
  company?: CompanyDetails;
  about?: { phone?: { number?: string } };
  invitation_mode?: string;
  /** People with an e-mail address on a whitelisted domain may join by themselves. */
  domain_whitelist?: boolean;
}

/** Who may invite teammates: everybody, or only admins. */
export const InvitationMode = { Lax: "lax", Strict: "strict" } as const;

export const MAX_WHITELISTED_DOMAINS = 10;

export interface SamlConfiguration {
  /** The identity provider's SSO URL. */
  entrypoint: string;
  certificate: string;
  idp_entity_id: string;
  sp_entity_id?: string | null;
}

export const SsoLoginMethod = { Saml: "saml", Google: "google", Microsoft: "microsoft" } as const;
export type SsoLoginMethod = (typeof SsoLoginMethod)[keyof typeof SsoLoginMethod];

export interface OrganizationLoginMethod {
  login_method: SsoLoginMethod;
}
