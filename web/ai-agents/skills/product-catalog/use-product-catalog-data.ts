import { useState } from "react";
import { useParams } from "react-router";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useProductCatalog } from "@/services/product-catalog/product-catalogs";
import { useSalesAdvisor } from "@/services/upsell/use-sales-advisor";
import { useWebsitesInfinite } from "@/services/websites/websites.list";

/** Everything that is saved about where an agent's products come from. */
export function useProductCatalogData() {
  const { agentId = "" } = useParams();
  const { websites, isLoading: areWebsitesLoading } = useWebsitesInfinite();
  const advisor = useSalesAdvisor(agentId);
  const catalogId = String(advisor.salesAdvisor?.settings?.catalog_id ?? "");
  const { data: catalog, isError, isFetching, refetch } = useProductCatalog(catalogId);
  const isFeedOptionEnabled = useEnvironmentFlag(EnvironmentFlag.SalesAdvisorXmlProductFeed);

  const isCatalogReady = !isFeedOptionEnabled || catalogId === "" || (catalog !== undefined && !isError);
  // The form is made of what was saved when the dialog opened, whatever is fetched again later.
  const [isLoaded, setIsLoaded] = useState(false);
  if (!isLoaded && !areWebsitesLoading && !advisor.isSalesAdvisorPending && isCatalogReady) setIsLoaded(true);

  return {
    ...advisor,
    agentId,
    stores: websites.map(({ hostname }) => hostname),
    catalogId,
    catalog,
    savedFeed: (isFeedOptionEnabled && catalog?.feed) || null,
    isFeedOptionEnabled,
    isCatalogReady,
    isCatalogError: isFeedOptionEnabled && isError,
    isCatalogRefetching: isFetching,
    refetchCatalog: () => void refetch(),
    isLoaded,
  };
}
export type ProductCatalogData = ReturnType<typeof useProductCatalogData>;
