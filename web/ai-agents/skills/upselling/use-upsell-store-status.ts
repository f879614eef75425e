import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { externalAccountsQuery, useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import type { Website } from "@/services/websites/websites.types";
import { getUpsellStoreStatus } from "./upsell-store-status";

export function useUpsellStoreStatus(website: Website | undefined) {
  const isInstalled = Boolean(website?.widget_installation?.eam_uuid);
  const { data, isPending, refetch } = useExternalAccounts({ enabled: isInstalled });
  // Shopify's authorization may go on in another window, such as the browser for the desktop application.
  useRefreshOnFocus(() => isInstalled && externalAccountsQuery.invalidate());
  return {
    status: getUpsellStoreStatus(website, isPending ? undefined : (data?.accounts ?? null)),
    retry: () => void refetch(),
  };
}
