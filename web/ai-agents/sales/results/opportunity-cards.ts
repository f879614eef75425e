import { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type {
  OpportunityCampaignEntry,
  OpportunityCampaignMap,
} from "@/campaigns/recommended/opportunity-campaign-map";
import { isShopifyWebsite, type Website } from "@/services/websites/websites.types";

export type StorePlatform = "shopify" | "headless";

export const getStorePlatform = (website: Website): StorePlatform =>
  isShopifyWebsite(website) ? "shopify" : "headless";

/** The moments closest to a purchase. Only a Shopify store tells what is in a visitor's cart. */
const OPPORTUNITIES: Record<StorePlatform, ShoppingOpportunityId[]> = {
  shopify: [
    ShoppingOpportunityId.ReturningAfterAbandoningCart,
    ShoppingOpportunityId.ProductComparison,
    ShoppingOpportunityId.ConversionHesitation,
  ],
  headless: [
    ShoppingOpportunityId.ProductEvaluation,
    ShoppingOpportunityId.ProductComparison,
    ShoppingOpportunityId.ConversionHesitation,
  ],
};

export interface OpportunityCard extends OpportunityCampaignEntry {
  id: ShoppingOpportunityId;
}

/** The opportunities of a store that no running campaign takes up. */
export const buildOpportunityCards = (platform: StorePlatform, campaigns: OpportunityCampaignMap): OpportunityCard[] =>
  OPPORTUNITIES[platform].flatMap((id) => {
    const entry = campaigns.get(id);
    return entry && !entry.enabled ? { id, ...entry } : [];
  });
