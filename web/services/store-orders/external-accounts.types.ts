/** A store or site builder that the business has connected. */
export interface ExternalAccount {
  uuid: string;
  platform: "shopify" | "wordpress" | "google" | "webflow" | "squarespace";
  /** Which of our applications made the connection; absent for this one. */
  platform_app_name?: string;
  /** The platform's own id of the store. */
  external_reference: string;
  name: string;
  uninstalled_at?: string | null;
  summary?: { primary_domain?: string };
}
