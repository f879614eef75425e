/*
 * Lists the ways to install the widget with their labels, icons and guides, and picks the one to
 * recommend for a website. The record is keyed by the union of methods, so a new method doesn't
 * compile until it has an entry there.
 */
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import type { IconComponent } from "@/icons/icon-component";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { GoogleTagManagerColored } from "@/icons/lib/GoogleTagManagerColored";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { Webflow } from "@/icons/lib/Webflow";
import { WordpressColored } from "@/icons/lib/WordpressColored";
import { type WebsiteTechnology, WebsiteTechnologyName } from "@/services/websites/websites.types";

/** The values are also the `method` of analytics events, and the `platform` of a website's installation. */
export const InstallationMethod = {
  MANUAL: "manual",
  GTM: "gtm",
  SHOPIFY: "shopify",
  WEBFLOW: "webflow",
  WORDPRESS: "wordpress",
  NOT_SELECTED: "not-selected",
} as const;
/**
 * Shares its name with the object and is the union of its values, such as "gtm" or "not-selected".
 */
export type InstallationMethod = (typeof InstallationMethod)[keyof typeof InstallationMethod];

export const INSTALLATION_METHODS: Record<InstallationMethod, { label: string; icon: IconComponent; guide?: string }> =
  {
    manual: { label: "Manual", icon: CodeBlack, guide: HelpArticle.WIDGET_MANUAL },
    gtm: { label: "GTM", icon: GoogleTagManagerColored, guide: HelpArticle.WIDGET_GTM },
    shopify: { label: "Shopify", icon: ShopifyColored, guide: HelpArticle.WIDGET_SHOPIFY },
    webflow: { label: "Webflow", icon: Webflow },
    wordpress: { label: "WordPress", icon: WordpressColored, guide: HelpArticle.WIDGET_WORDPRESS },
    "not-selected": { label: "Not selected", icon: CodeBlack },
  };

/**
 * Gives undefined for a method without a guide, such as "webflow".
 */
export function getGuideUrl(method: InstallationMethod): string | undefined {
  const { guide } = INSTALLATION_METHODS[method];
  return guide && helpArticleUrl(guide);
}

/**
 * Shopify wins over GTM: a website with both gets "shopify", whatever their order in the list. A
 * missing or empty list, or one with neither, gives "not-selected", so WordPress and Webflow are
 * never recommended.
 */
export function getRecommendedMethod(technologies: WebsiteTechnology[] = []): InstallationMethod {
  const has = (technology: string) => technologies.some(({ name }) => name === technology);
  if (has(WebsiteTechnologyName.SHOPIFY)) return InstallationMethod.SHOPIFY;
  return has(WebsiteTechnologyName.GTM) ? InstallationMethod.GTM : InstallationMethod.NOT_SELECTED;
}
