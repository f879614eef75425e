import {
  type ExternalAccount,
  type ExternalAccountPlatform,
  isConnectedByOwnApp,
  isShopifyExternalAccount,
} from "./external-accounts.types";

/** A store that is still connected through the legacy live-chat product's application. */
export interface LegacyStoreAccount {
  /** The external account's id. */
  id: string;
  platform: ExternalAccountPlatform;
  hostname: string;
  business_name: string;
}

const getStore = ({ platform, external_reference }: ExternalAccount) => `${platform} ${external_reference}`;

/** The stores that still need this application's own one, in list order. */
export function selectLegacyStores(accounts: readonly ExternalAccount[]): LegacyStoreAccount[] {
  const installed = accounts.filter((account) => isShopifyExternalAccount(account) && !account.uninstalled_at);
  const moved = new Set(installed.filter(isConnectedByOwnApp).map(getStore));
  return installed.flatMap((account) => {
    const hostname = account.summary?.primary_domain;
    if (account.platform_app_name !== "quintaro" || !hostname || moved.has(getStore(account))) return [];
    return { id: account.uuid, platform: account.platform, hostname, business_name: account.name };
  });
}
