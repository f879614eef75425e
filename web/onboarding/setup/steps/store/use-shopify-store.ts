/*
 * Brings together the connected Shopify website and its external account to give the step a store
 * name and a way into the theme editor. Loading lasts until both queries are done.
 */
import { openWebsite } from "@/channels/websites/open-website";
import { shopifyThemeEditorUrl } from "@/channels/websites/platforms/use-shopify-installation";
import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { isShopifyTechnology, type Website } from "@/services/websites/websites.types";
import { useConnectedWebsite } from "./use-connected-website";

function getShopName({ widget_installation, technologies, hostname }: Website): string | undefined {
  const shop = technologies?.find(isShopifyTechnology);
  // In order of preference. Blank names are passed over after trimming: "  ", " Birch " and a
  // hostname give "Birch". If all are missing or blank, the result is undefined.
  const names = [widget_installation?.data?.store_name, shop?.data?.shop_name, hostname];
  return names.map((name) => name?.trim()).find(Boolean);
}

export function useShopifyStore() {
  const { website, isLoading: isWebsiteLoading } = useConnectedWebsite("shopify");
  const { data, isLoading: areAccountsLoading } = useExternalAccounts();
  // The account supplies just the app name for the editor's address; without a match the link is
  // still built from the hostname, with that name undefined.
  const account = data?.accounts.find(({ uuid }) => uuid === website?.widget_installation?.eam_uuid);
  const hostname = website?.hostname;
  return {
    shopName: website && getShopName(website),
    isLoading: isWebsiteLoading || areAccountsLoading,
    /** Absent while no store is known. */
    redirectToThemeEditor: hostname
      ? () => openWebsite(shopifyThemeEditorUrl(hostname, account?.platform_app_name))
      : undefined,
  };
}
