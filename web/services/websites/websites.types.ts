/** Whether the chat widget is active on a website. */
export const WebsiteStatus = {
  NOT_CONNECTED: "not_connected",
  CONNECTED: "connected",
  /** The widget used to be active. */
  DISCONNECTED: "disconnected",
} as const;
export type WebsiteStatus = (typeof WebsiteStatus)[keyof typeof WebsiteStatus];

export interface Website {
  uuid: string;
  /** Without scheme. */
  hostname: string;
  status: WebsiteStatus;
  first_activity_date: string | null;
  last_activity_date: string | null;
  author_account_id: string | null;
}

export interface WebsitesPage {
  websites: { results: Website[]; metadata: { next_page_id?: string | null; previous_page_id?: string | null } };
}
