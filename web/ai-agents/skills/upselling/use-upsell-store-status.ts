import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import type { Website } from "@/services/websites/websites.types";
import { getUpsellStoreStatus } from "./upsell-store-status";

export function useUpsellStoreStatus(website: Website | undefined) {
  const { data, isPending, refetch } = useExternalAccounts({
    enabled: Boolean(website?.widget_installation?.eam_uuid),
  });
  return {
    status: getUpsellStoreStatus(website, isPending ? undefined : (data?.accounts ?? null)),
    retry: () => void refetch(),
  };
}
