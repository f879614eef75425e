/*
 * Lists the connected store accounts, tells whether e-commerce features are on, and lets a control
 * route expire Shopify connections. They all work on the one externalAccounts list of the
 * workspace, so an expiry shows in the next account request.
 */
import {
  type ExternalAccount,
  isConnectedByOwnApp,
  isShopifyExternalAccount,
} from "@/services/store-orders/external-accounts.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { controlApi } from "../../services/control";
import { ruxoApi } from "../../services/ruxo";

export const endpoints = [
  ruxoApi.get("/external-account-manager/v1/accounts", {
    response: wire<{ accounts: ExternalAccount[] }>(),
    handle: ({ workspace }) => ({ accounts: workspace.externalAccounts }),
  }),

  ruxoApi.get("/external-account-manager/v1/accounts/:id", {
    response: wire<ExternalAccount>(),
    handle: ({ workspace, params }) =>
      found(
        workspace.externalAccounts.find(({ uuid }) => uuid === params.id),
        "Account",
      ),
  }),

  ruxoApi.get("/external-account-manager/v1/ecommerce", {
    response: wire<{ enabled: boolean }>(),
    // Uninstalled stores do not count, nor do platforms other than Shopify and WordPress. A
    // workspace without accounts is therefore not enabled.
    handle({ workspace }) {
      const stores = workspace.externalAccounts.filter(({ uninstalled_at }) => !uninstalled_at);
      return { enabled: stores.some(({ platform }) => platform === "shopify" || platform === "wordpress") };
    },
  }),

  // Shopify refuses the tokens of its stores from now on, until an admin connects them again.
  controlApi.post("/stores/expire", {
    // Writes the expiry onto the stored accounts themselves. Shopify stores connected in another
    // way, and stores of other platforms, are left as they are.
    handle({ workspace: { externalAccounts } }) {
      const stores = externalAccounts.filter((one) => isShopifyExternalAccount(one) && isConnectedByOwnApp(one));
      for (const store of stores) store.expired_at = new Date().toISOString();
    },
  }),
];
