import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import type { Website } from "@/services/websites/websites.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo } from "../../core/workspace";

interface StoresData {
  /** The websites that the chat widget is installed on. */
  websites: Website[];
  /** The connected stores. */
  externalAccounts: ExternalAccount[];
  /** The store's notes on its orders, by order id. */
  orderNotes: Map<string, string>;
}

declare module "../../core/workspace" {
  interface Workspace extends StoresData {}
}

const createWebsites = (): Website[] => [
  {
    uuid: idFrom("website shop"),
    hostname: "birchandbloom.example",
    status: "connected",
    first_activity_date: daysAgo(410),
    last_activity_date: daysAgo(0),
    author_account_id: null,
  },
  {
    uuid: idFrom("website blog"),
    hostname: "blog.birchandbloom.example",
    status: "not_connected",
    first_activity_date: null,
    last_activity_date: null,
    author_account_id: null,
  },
];

const createExternalAccounts = (): ExternalAccount[] => [
  {
    uuid: idFrom("store shopify"),
    platform: "shopify",
    platform_app_name: "ruxo",
    external_reference: "birch-and-bloom",
    name: "Birch & Bloom",
    uninstalled_at: null,
    summary: { primary_domain: "birchandbloom.example" },
  },
];

export const state: AreaState<StoresData> = {
  createSample: ({ isNew }) => ({
    websites: isNew ? [] : createWebsites(),
    externalAccounts: isNew ? [] : createExternalAccounts(),
    orderNotes: new Map(),
  }),
};
