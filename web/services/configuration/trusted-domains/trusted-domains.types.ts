/** A domain that may host the chat widget, with all its subdomains. */
export interface TrustedDomain {
  domain: string;
  created_at: string;
  /** An agent's id. */
  added_by?: string;
}
