/*
 * Describes store platforms: their name, their logo, whether their orders are shown and the source
 * to report in analytics. All but the source come from one table, in which both a platform and its
 * fields may be missing, so the getters return undefined or a fallback.
 */
import type { IconComponent } from "@/icons/icon-component";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { WordpressColored } from "@/icons/lib/WordpressColored";
import { EcommerceSource } from "@/services/analytics/chats/chat-analytics.constants";
import { CartPlatform } from "@/services/store-orders/currency-precision.helpers";

interface StorePlatform {
  /**
   * Absent for custom stores, which have no platform name to show.
   */
  name?: string;
  /** The platform's logo, which is preferred over a store's favicon. */
  logo?: IconComponent;
  showsOrders?: boolean;
}

const PLATFORMS: Record<string, StorePlatform> = {
  [CartPlatform.SHOPIFY]: { name: "Shopify", logo: ShopifyColored, showsOrders: true },
  [CartPlatform.WORDPRESS]: { name: "WordPress", logo: WordpressColored, showsOrders: true },
  [CartPlatform.BIGCOMMERCE]: { name: "BigCommerce", showsOrders: true },
  [CartPlatform.SQUARESPACE]: { name: "Squarespace" },
  [CartPlatform.CUSTOM]: { showsOrders: true },
};

export const getPlatformName = (platform: string) => PLATFORMS[platform]?.name;
export const getPlatformLogo = (platform: string) => PLATFORMS[platform]?.logo;
export const getPlatformIcon = (platform: string): IconComponent => getPlatformLogo(platform) ?? ShoppingCart;
/**
 * Squarespace is listed without the flag, so it gives false, just like an unlisted platform.
 */
export const supportsOrderDisplay = (platform: string): boolean => PLATFORMS[platform]?.showsOrders ?? false;

/**
 * Compares with the enum's values, not its keys. A platform without a source of its own counts as
 * INBOX.
 */
export const getAnalyticsSource = (platform: string) =>
  Object.values(EcommerceSource).find((source) => source === platform) ?? EcommerceSource.INBOX;
