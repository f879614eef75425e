/*
 * Defines the store part of the workspace: websites, connected accounts, order states and the
 * order counter. createSample makes the plain data, and populate then adds what needs a workspace
 * to write into, such as product images, carts and orders. A new business starts without websites
 * or stores.
 */
import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import type { Website } from "@/services/websites/websites.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo } from "../../core/workspace";
import type { OrderState } from "./describe-order";
import { SHOP_ID, storeProductImages, WHOLESALE_ID } from "./products";
import { addShopping } from "./sample-shopping";

interface StoresData {
  /** The websites that the chat widget is installed on. */
  websites: Website[];
  /** The connected stores. */
  externalAccounts: ExternalAccount[];
  /** By order id. */
  orderStates: Map<string, OrderState>;
  /**
   * submitOrder takes this number for a new order and raises it by one.
   */
  nextOrderNumber: number;
}

declare module "../../core/workspace" {
  // Merges these fields into the shared Workspace type, so other areas can read workspace.websites
  // and the rest without a cast.
  interface Workspace extends StoresData {}
}

/**
 * The account ids link two lists: an account carries one as its uuid, and the website that its
 * widget runs on names it in eam_uuid. The websites endpoint filters by that link.
 */
const SHOPIFY_ACCOUNT_ID = idFrom("account shopify");
const WORDPRESS_ACCOUNT_ID = idFrom("account wordpress");

/**
 * Builds new objects on each call, with dates relative to that moment. The three cover a Shopify
 * shop, a WordPress shop and a site where the widget is not connected.
 */
const createWebsites = (): Website[] => [
  {
    uuid: SHOP_ID,
    hostname: "birchandbloom.example",
    status: "connected",
    first_activity_date: daysAgo(410),
    last_activity_date: daysAgo(0),
    author_account_id: null,
    technologies: [
      {
        name: "shopify",
        data: { shop_name: "birch-and-bloom" },
        store_canonical_url: "https://birchandbloom.example",
      },
    ],
    widget_installation: { platform: "shopify", eam_uuid: SHOPIFY_ACCOUNT_ID, data: { store_name: "birch-and-bloom" } },
  },
  {
    uuid: WHOLESALE_ID,
    hostname: "trade.birchandbloom.example",
    status: "connected",
    first_activity_date: daysAgo(190),
    last_activity_date: daysAgo(1),
    author_account_id: null,
    widget_installation: { platform: "wordpress", eam_uuid: WORDPRESS_ACCOUNT_ID },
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

/**
 * Also builds new objects on each call, which matters because the expire route writes to them.
 */
const createExternalAccounts = (isMigrated: boolean): ExternalAccount[] => [
  {
    uuid: SHOPIFY_ACCOUNT_ID,
    platform: "shopify",
    // A business brings the store's connection along when it migrates from the live-chat product.
    platform_app_name: isMigrated ? "quintaro" : "ruxo",
    external_reference: "birch-and-bloom",
    name: "Birch & Bloom",
    uninstalled_at: null,
    summary: { primary_domain: "birchandbloom.example" },
    capabilities: ["upsell"],
  },
  {
    uuid: WORDPRESS_ACCOUNT_ID,
    platform: "wordpress",
    external_reference: "trade.birchandbloom.example",
    name: "Birch & Bloom Trade",
    uninstalled_at: null,
    summary: { primary_domain: "trade.birchandbloom.example" },
  },
];

export const state: AreaState<StoresData> = {
  // Any movedHoursAgo marks the business as migrated, even 0, since the check is against
  // undefined. The counter starts above the order numbers used in the sample.
  createSample: ({ isNew, movedHoursAgo }) => ({
    websites: isNew ? [] : createWebsites(),
    externalAccounts: isNew ? [] : createExternalAccounts(movedHoursAgo !== undefined),
    orderStates: new Map(),
    nextOrderNumber: 48_300,
  }),
  // Product images are stored for a new business too, while carts and orders are left out.
  populate(workspace) {
    storeProductImages(workspace);
    if (!workspace.options.isNew) addShopping(workspace);
  },
};
