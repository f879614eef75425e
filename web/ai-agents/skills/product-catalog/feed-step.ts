import type { ProductFeed } from "@/services/product-catalog/product-catalogs.instance";
import { CatalogSource } from "./catalog-form";

/** What saving the settings does to the catalogue's feed. */
export type FeedStep = { kind: "import"; url: string } | { kind: "activate" } | { kind: "deactivate" } | null;

interface FeedChange {
  source: CatalogSource;
  feedUrl: string;
  savedFeed: ProductFeed | null;
}

export function getFeedStep({ source, feedUrl, savedFeed }: FeedChange): FeedStep {
  if (source !== CatalogSource.Feed) return savedFeed?.is_active ? { kind: "deactivate" } : null;
  // Saving again is how a failed import is repeated.
  if (savedFeed?.url !== feedUrl || savedFeed.import_status === "failed") return { kind: "import", url: feedUrl };
  return savedFeed.is_active ? null : { kind: "activate" };
}
