/*
 * Names articles of the public help centre and builds their URLs. The base address is read from
 * the configuration at each call, not when the module loads.
 */
import { getConfig } from "../config/config.instance";
import { joinUrl } from "../http/join-url";

/**
 * The values are paths below the help centre, without a leading slash. One may carry a fragment,
 * as `TEAM_SECTION` does to open the article at that section.
 */
export const HelpArticle = {
  AI_AGENT_RESOLUTIONS: "ai-agent-resolutions",
  EMAIL_DELIVERY_TRACKING: "email-delivery-tracking",
  ARCHIVE_TRASH_AND_SPAM_FOLDERS: "archive-trash-and-spam-folders",
  EMAIL_FORWARDING_GMAIL: "gmail-google-workspace-forwarding",
  EMAIL_FORWARDING_OUTLOOK: "microsoft-outlook-email-forwarding",
  EMAIL_FORWARDING_OFFICE365: "microsoft-365-email-forwarding",
  AGENT_RANKINGS: "agent-rankings/",
  MERGE_TICKETS: "how-to-merge-tickets",
  PRODUCT_CATALOG_API: "product-catalog-api",
  PRODUCT_FEED: "product-feed",
  SALES_TRACKING: "sales-tracking",
  TEAM_SECTION: "inbox-overview/#team-section-in-all-chats",
  WIDGET_MANUAL: "adding-the-widget-to-your-website/",
  WIDGET_GTM: "connecting-the-website-widget-using-gtm",
  WIDGET_SHOPIFY: "connecting-the-website-widget-using-shopify",
  WIDGET_WORDPRESS: "connect-website-widget-wordpress/",
} as const;

/** The URL of an article in the public help centre. */
export function helpArticleUrl(path = ""): string {
  return joinUrl(path, getConfig().web.helpCenter);
}
