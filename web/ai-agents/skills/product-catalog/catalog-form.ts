import { z } from "zod";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { ProductFeed } from "@/services/product-catalog/product-catalogs.instance";
import type { SalesAdvisorSlug } from "@/services/upsell/patch-sales-advisor-skills-exclusive";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";

/** Where the products come from. */
export const CatalogSource = { Shopify: "shopify", Api: "api", Feed: "feed" } as const;
export type CatalogSource = (typeof CatalogSource)[keyof typeof CatalogSource];

/** Chosen in place of a store that the workspace has, to type the URL of another. */
export const NEW_STORE = "new-store";

export const catalogSchema = z.object({
  enabled: z.boolean(),
  source: z.enum(CatalogSource),
  /** The hostname of a known store, `NEW_STORE`, or "". */
  channel: z.string(),
  newStoreUrl: z.string(),
  feedUrl: z.string(),
});
export type CatalogValues = z.infer<typeof catalogSchema>;

interface SavedCatalog {
  slug: SalesAdvisorSlug;
  enabled: boolean;
  /** The address of the saved Shopify store. */
  label: string;
  feed: ProductFeed | null;
  stores: readonly string[];
}

export function toCatalogValues({ slug, enabled, label, feed, stores }: SavedCatalog): CatalogValues {
  const hostname = toWebsiteHostname(label);
  const isKnown = stores.includes(hostname);
  const catalogueSource = feed?.is_active ? CatalogSource.Feed : CatalogSource.Api;
  return {
    enabled,
    source: slug === AiAgentSkillSlug.SalesAdvisor ? catalogueSource : CatalogSource.Shopify,
    channel: isKnown ? hostname : hostname && NEW_STORE,
    newStoreUrl: isKnown ? "" : label,
    feedUrl: feed?.url ?? "",
  };
}

export const isCompleteStoreUrl = (url: string): boolean => WEBSITE_PATTERN.test(url.trim());

export function isCompleteFeedUrl(url: string): boolean {
  const address = URL.parse(url.trim());
  return address !== null && /^https?:$/.test(address.protocol) && address.hostname.includes(".");
}

/** Whether the chosen source says where the products are, without which the skill can't be on. */
export function isSourceSetUp({ source, channel, newStoreUrl, feedUrl }: CatalogValues): boolean {
  switch (source) {
    case CatalogSource.Shopify:
      return channel === NEW_STORE ? isCompleteStoreUrl(newStoreUrl) : channel !== "";
    case CatalogSource.Feed:
      return isCompleteFeedUrl(feedUrl);
    case CatalogSource.Api:
      return true;
  }
}
