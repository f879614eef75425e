export const ExternalAccountPlatform = {
  SHOPIFY: "shopify",
  WORDPRESS: "wordpress",
  GOOGLE: "google",
  WEBFLOW: "webflow",
  SQUARESPACE: "squarespace",
} as const;
export type ExternalAccountPlatform = (typeof ExternalAccountPlatform)[keyof typeof ExternalAccountPlatform];

/** A store or site builder that the business has connected. */
export interface ExternalAccount {
  uuid: string;
  platform: ExternalAccountPlatform;
  /** Which of our applications made the connection; absent for this one. */
  platform_app_name?: string;
  /** The platform's own id of the store. */
  external_reference: string;
  name: string;
  uninstalled_at?: string | null;
  /** Since when the store refuses the connection's token; null while it works. */
  expired_at?: string | null;
  summary?: { primary_domain?: string };
  /** What the platform lets this application do there, such as `upsell`. */
  capabilities?: readonly string[];
}

export const isShopifyPlatform = (platform: unknown): boolean => platform === ExternalAccountPlatform.SHOPIFY;

export const isShopifyExternalAccount = ({ platform }: ExternalAccount): boolean => isShopifyPlatform(platform);

export const isWordPressExternalAccount = ({ platform }: ExternalAccount): boolean =>
  platform === ExternalAccountPlatform.WORDPRESS;

export const isConnectedByOwnApp = ({ platform_app_name }: ExternalAccount): boolean =>
  (platform_app_name ?? "ruxo") === "ruxo";

/** The platforms whose connection flow the account manager runs itself. */
export const ExternalAccountManagerPlatform = { Shopify: "shopify" } as const;

export const externalAccountManagerPlatformLabel = (value: unknown): string | undefined =>
  Object.entries(ExternalAccountManagerPlatform).find(([, platform]) => platform === value)?.[0];

/** @public */
export const isExternalAccountManagerPlatform = (value: unknown): boolean =>
  externalAccountManagerPlatformLabel(value) !== undefined;
