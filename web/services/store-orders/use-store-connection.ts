import { useWebsite } from "../websites/website.get";
import { WidgetInstallationPlatform } from "../websites/websites.types";
import { useExternalAccounts } from "./external-accounts.get";
import { isConnectedByOwnApp, isShopifyExternalAccount, isWordPressExternalAccount } from "./external-accounts.types";

const STANDARD_PLATFORMS: string[] = [WidgetInstallationPlatform.SHOPIFY, WidgetInstallationPlatform.WORDPRESS];

/** How to reach the store behind a website. Orders outlive their website; when it is gone every text is empty. */
export function useStoreConnection(storeId: string) {
  const { data, isLoading, errorUpdateCount } = useWebsite(storeId, { dontRetry: true, enabled: Boolean(storeId) });
  const installation = data?.widget_installation;
  return {
    // Every card that mounts asks again for a missing website, which must not send the others back to loading.
    isLoading: isLoading && errorUpdateCount === 0,
    platform: installation?.platform ?? "",
    externalAccountId: installation?.eam_uuid ?? "",
    storeName: installation?.data?.store_name ?? "",
    hostname: data?.hostname ?? "",
  };
}

function useExternalAccountOf({ externalAccountId }: { externalAccountId: string }, isNeeded = true) {
  const enabled = isNeeded && Boolean(externalAccountId);
  const { data, isLoading } = useExternalAccounts({ enabled });
  return { account: data?.accounts.find(({ uuid }) => uuid === externalAccountId), isLoading: enabled && isLoading };
}

/** Whether the store runs on a platform that we integrate with, as opposed to a custom integration. @public */
export function useIsStandardEcommercePlatform(storeId: string) {
  const store = useStoreConnection(storeId);
  const isStandardWebsite = STANDARD_PLATFORMS.includes(store.platform);
  const { account, isLoading } = useExternalAccountOf(store, !isStandardWebsite);
  const isStandardAccount = account ? isShopifyExternalAccount(account) || isWordPressExternalAccount(account) : false;
  return {
    isStandardEcommercePlatform: isStandardWebsite || isStandardAccount,
    isLoading: store.isLoading || isLoading,
  };
}

/** The store's external account id, once it is known to be connected through this product's own Shopify app. */
export function useOwnShopifyAccountId(storeId: string): string | undefined {
  const { account } = useExternalAccountOf(useStoreConnection(storeId));
  return account && isShopifyExternalAccount(account) && isConnectedByOwnApp(account) ? account.uuid : undefined;
}
