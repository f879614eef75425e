import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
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
    handle({ workspace }) {
      const stores = workspace.externalAccounts.filter(({ uninstalled_at }) => !uninstalled_at);
      return { enabled: stores.some(({ platform }) => platform === "shopify" || platform === "wordpress") };
    },
  }),
];
