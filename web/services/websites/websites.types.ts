/** Whether the chat widget is active on a website. */
export const WebsiteStatus = {
  NOT_CONNECTED: "not_connected",
  CONNECTED: "connected",
  /** The widget used to be active. */
  DISCONNECTED: "disconnected",
} as const;
export type WebsiteStatus = (typeof WebsiteStatus)[keyof typeof WebsiteStatus];

export const WebsiteTechnologyName = { GTM: "gtm", SHOPIFY: "shopify", METADATA: "metadata" } as const;

/** What a website looks like. It comes with the `metadata` technology. */
export interface WebsiteLook {
  variant: "light" | "dark";
  /** As #rrggbb. */
  primary_color: string;
}

export interface WebsiteTechnology {
  /** One of `WebsiteTechnologyName`, or another that the service has detected. */
  name: string;
  data?: { container_id?: string; shop_name?: string; language?: string; theme?: WebsiteLook };
  /** Where a Shopify store lists its products. */
  store_canonical_url?: string;
}

export interface WebsiteTechnologies {
  technologies: WebsiteTechnology[];
}

export const WidgetInstallationPlatform = {
  GTM: "gtm",
  SHOPIFY: "shopify",
  WORDPRESS: "wordpress",
  WEBFLOW: "webflow",
} as const;
export type WidgetInstallationPlatform = (typeof WidgetInstallationPlatform)[keyof typeof WidgetInstallationPlatform];

interface GtmInstallation {
  account_id: string;
  container_id: string;
  workspace_id: string;
  tag_id: string;
  /** Present once the tag has been created. */
  public_id: string;
}

interface WebflowInstallation {
  site_id: string;
  /** Whether the widget is switched on in the site. */
  status: "active" | "inactive";
}

export interface WidgetInstallation {
  platform: WidgetInstallationPlatform;
  /** The external account through which the widget was installed. */
  eam_uuid?: string;
  /** Holds the fields of its own platform. */
  data?: Partial<GtmInstallation & WebflowInstallation & { store_name: string }>;
  last_updated?: string;
}

export type WebsiteScript = { external_account_uuid: string } & (
  | { platform: "webflow"; settings: Pick<WebflowInstallation, "status"> }
  | { platform: "gtm"; settings: Pick<GtmInstallation, "account_id" | "container_id"> }
);

export interface WebsitesFilter {
  external_account_id?: string;
}

export interface Website {
  uuid: string;
  /** Without scheme. */
  hostname: string;
  status: WebsiteStatus;
  first_activity_date: string | null;
  last_activity_date: string | null;
  author_account_id: string | null;
  technologies?: WebsiteTechnology[];
  /** Null when the widget was installed by hand, or not at all. */
  widget_installation?: WidgetInstallation | null;
}

export interface WebsitesPage {
  websites: { results: Website[]; metadata: { next_page_id?: string | null; previous_page_id?: string | null } };
}

export interface InactiveWebsitesAnswer {
  /** `active`: the widget runs on some website. */
  channel: { active: boolean };
}

export const isMetadataTechnology = ({ name }: WebsiteTechnology): boolean => name === WebsiteTechnologyName.METADATA;

export const isShopifyTechnology = ({ name }: WebsiteTechnology): boolean => name === WebsiteTechnologyName.SHOPIFY;

export const isShopifyWebsite = ({ technologies, widget_installation }: Partial<Website>): boolean =>
  technologies?.some(isShopifyTechnology) || widget_installation?.platform === WidgetInstallationPlatform.SHOPIFY;

export interface WebflowSite {
  customDomains: { id: string }[];
  lastPublished: string | null;
}
