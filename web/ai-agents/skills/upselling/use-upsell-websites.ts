import { useEffect, useState } from "react";
import { useWebsite } from "@/services/websites/website.get";
import { useWebsitesInfinite } from "@/services/websites/websites.list";
import { isShopifyWebsite } from "@/services/websites/websites.types";

/** The workspace's Shopify stores, page by page, with the selected one whatever its page. */
export function useUpsellWebsites(selectedWebsiteUuid: string | null) {
  const list = useWebsitesInfinite();
  const { hasNextPage, isFetching, isFetchingNextPage, isError, isFetchNextPageError, fetchNextPage, refetch } = list;
  const stores = list.websites.filter(isShopifyWebsite);
  const isMissing =
    selectedWebsiteUuid !== null && !list.isLoading && !list.websites.some(({ uuid }) => uuid === selectedWebsiteUuid);
  const selected = useWebsite(selectedWebsiteUuid ?? "", { enabled: isMissing, retry: false, dontRetry: true });
  if (isMissing && selected.data && isShopifyWebsite(selected.data)) stores.push(selected.data);

  // A page may hold no store at all, so pages are fetched until there are as many as were asked for.
  const [wantedCount, setWantedCount] = useState(1);
  const isMoreWanted = stores.length < wantedCount && hasNextPage;
  useEffect(() => {
    if (isMoreWanted && !isFetching && !isError) fetchNextPage();
  }, [isMoreWanted, isFetching, isError, fetchNextPage]);

  return {
    websites: stores,
    hasNextPage,
    isLoading: list.isLoading || selected.isLoading || (stores.length === 0 && isMoreWanted && !isError),
    isLoadingMore: stores.length > 0 && isFetchingNextPage,
    isError,
    loadMore: () => setWantedCount(stores.length + 1),
    retry() {
      if (isFetching) return;
      if (isFetchNextPageError) fetchNextPage();
      else void refetch();
    },
  };
}
