/*
 * Works out from an order's platform and store connection where its card gets data. A connected
 * Shopify order yields a reference for a live fetch, while links and stored items are returned in
 * either case, so a caller always has something to fall back on.
 */
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { CartPlatform } from "@/services/store-orders/currency-precision.helpers";
import { getStoredOrderItems } from "@/services/store-orders/order-items";
import { getWordPressOrderEditUrl, type OrderLinks, toOrderGlobalId } from "@/services/store-orders/store-links";
import { useStoreConnection } from "@/services/store-orders/use-store-connection";

/**
 * Typed as plain strings so that includes accepts whatever platform an order names.
 */
const LINKED_PLATFORMS: string[] = [CartPlatform.SHOPIFY, CartPlatform.WORDPRESS];

/** Where an order's data comes from: `live` names it in a connected Shopify store; the rest is the stored order's. */
export function useOrderSource(order: CustomerOrder) {
  const { store_platform: platform, order_id } = order;
  // A hook can't be skipped, so other platforms pass an empty store id instead.
  const { isLoading, externalAccountId, storeName, hostname } = useStoreConnection(
    LINKED_PLATFORMS.includes(platform) ? order.store_uuid : "",
  );
  const isLive = platform === CartPlatform.SHOPIFY && externalAccountId !== "";
  const isWordPress = platform === CartPlatform.WORDPRESS;
  // An empty hostname passes through as the editUrl, so no address is built without a host.
  const links: OrderLinks = isWordPress
    ? { editUrl: hostname && getWordPressOrderEditUrl(hostname, order_id) }
    : { statusPageUrl: order.status_page_url };
  return {
    isLoading,
    live: isLive ? { orderId: toOrderGlobalId(order_id), externalAccountId, storeName } : undefined,
    links,
    items: getStoredOrderItems(order, isWordPress ? hostname : undefined),
  };
}

/**
 * Derived from the hook, so the two can't drift apart.
 */
export type LiveOrderSource = NonNullable<ReturnType<typeof useOrderSource>["live"]>;
