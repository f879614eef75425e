/*
 * Gathers the agent's sales advisor skills, the product catalog and the workspace's websites into
 * one object for the form and its save. The route gives the agent id, the advisor's settings give
 * the catalog id, and that id selects the catalog. Catalog errors count only while the feed option
 * is enabled.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useProductCatalog } from "@/services/product-catalog/product-catalogs";
import { useSalesAdvisor } from "@/services/upsell/use-sales-advisor";
import { useWebsitesInfinite } from "@/services/websites/websites.list";

/** Everything that is saved about where an agent's products come from. */
export function useProductCatalogData() {
  const { agentId = "" } = useParams();
  const list = useWebsitesInfinite();
  // An error with some websites already listed doesn't count, as those can still be offered.
  const hasStoresError = list.isError && list.websites.length === 0;
  const advisor = useSalesAdvisor(agentId);
  const catalogId = String(advisor.salesAdvisor?.settings?.catalog_id ?? "");
  const { data: catalog, isError, isFetching, refetch } = useProductCatalog(catalogId);
  const isFeedOptionEnabled = useEnvironmentFlag(EnvironmentFlag.SalesAdvisorXmlProductFeed);

  // Without the feed option or a saved catalog there is nothing to wait for.
  const isCatalogReady = !isFeedOptionEnabled || catalogId === "" || (catalog !== undefined && !isError);
  // The form is made of what was saved when the dialog opened, whatever is fetched again later.
  const [isLoaded, setIsLoaded] = useState(false);
  const areStoresLoaded = !list.isLoading && !hasStoresError;
  // Set during the render, so React renders again at once. The check of isLoaded prevents a loop,
  // and nothing sets it back when a later fetch fails.
  if (!isLoaded && areStoresLoaded && !advisor.isSalesAdvisorPending && isCatalogReady) setIsLoaded(true);

  return {
    ...advisor,
    agentId,
    stores: list.websites.map(({ hostname }) => hostname),
    catalogId,
    catalog,
    savedFeed: (isFeedOptionEnabled && catalog?.feed) || null,
    isFeedOptionEnabled,
    isCatalogReady,
    isCatalogError: hasStoresError || (isFeedOptionEnabled && isError),
    isCatalogRefetching: isFetching || list.isFetching,
    refetchCatalog(): void {
      // Only what has failed is fetched again.
      if (hasStoresError) void list.refetch();
      if (isError) void refetch();
    },
    isLoaded,
  };
}
export type ProductCatalogData = ReturnType<typeof useProductCatalogData>;
