/*
 * Supplies a store picker with its options, its loading and failure states, and its actions:
 * assign a listed website, or open the page that adds a new one.
 */
import { useNavigate } from "react-router";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { World } from "@/icons/lib/World";
import { useAssignWebsiteToAgent } from "@/services/upsell/use-assign-website-to-agent";
import { useWebsitesInfinite } from "@/services/websites/websites.list";
import { isShopifyWebsite, type Website } from "@/services/websites/websites.types";
import { getAgentWebsiteRoutes } from "../sales-paths";

export const getWebsiteIcon = (website: Website) => (isShopifyWebsite(website) ? ShopifyColored : World);

/** The workspace's websites, one of which can become the agent's store. */
export function useStoreOptions(agentId: string) {
  // The list arrives in pages. An error counts as a failure only while no website is in hand, so a
  // later page that fails doesn't hide those already listed.
  const { websites, isLoading, isError, refetch, fetchNextPage } = useWebsitesInfinite();
  const { assignWebsite, isAssigning } = useAssignWebsiteToAgent(agentId, { showSuccessToast: true });
  const navigate = useNavigate();
  return {
    storeOptions: websites.map(
      (website): PickerOption => ({ key: website.uuid, name: website.hostname, icon: getWebsiteIcon(website) }),
    ),
    isLoading,
    hasFailed: isError && websites.length === 0,
    retry: () => void refetch(),
    isAssigning,
    assignWebsite,
    // The optional url is encoded into the query, so "a b" becomes "?url=a+b". Without one, the
    // plain path opens.
    openAddWebsitePage(url?: string) {
      const path = getAgentWebsiteRoutes(agentId).ADD_WEBSITE;
      void navigate(url ? `${path}?${new URLSearchParams({ url })}` : path);
    },
    onListEndReached: fetchNextPage,
  };
}
