import { getConfig } from "@/foundation/config/config.instance";
import { type Website, WebsiteTechnologyName } from "../websites/websites.types";

const getStoreAdminUrl = (storeName: string) => `https://admin.shopify.com/store/${encodeURIComponent(storeName)}`;

/** A page of a website's Shopify admin; undefined without the store's name. */
export function getShopifyAdminUrl(
  { widget_installation, technologies }: Pick<Website, "widget_installation" | "technologies">,
  page: "products" | "discounts",
): string | undefined {
  const shopName = technologies?.find(({ name }) => name === WebsiteTechnologyName.SHOPIFY)?.data?.shop_name;
  const storeName = widget_installation?.data?.store_name ?? shopName;
  return storeName && `${getStoreAdminUrl(storeName)}/${page}`;
}

export const toOrderGlobalId = (orderId: string): string => `gid://shopify/Order/${orderId}`;

export const toVariantGlobalId = (id: string): string =>
  id.startsWith("gid://") ? id : `gid://shopify/ProductVariant/${id}`;

/** Where an order can be opened outside the application. */
export interface OrderLinks {
  /** The page that the customer sees. */
  statusPageUrl?: string;
  /** The order in the store's admin. */
  orderUrl?: string;
  editUrl?: string;
}

/** An order's pages in the Shopify admin, by its plain or global id; none without the store's name. */
export function getShopifyOrderLinks(storeName: string, orderId: string): OrderLinks {
  if (!storeName) return {};
  const id = orderId.split("/").at(-1) ?? "";
  const orderUrl = `${getStoreAdminUrl(storeName)}/orders/${encodeURIComponent(id)}`;
  return { orderUrl, editUrl: `${orderUrl}/edit` };
}

export const getWordPressProductUrl = (host: string, productId: string): string =>
  `https://${host}/?${new URLSearchParams({ p: productId })}`;

export const getWordPressOrderEditUrl = (host: string, orderId: string): string =>
  `https://${host}/wp-admin/post.php?${new URLSearchParams({ post: orderId, action: "edit" })}`;

/** The e-commerce applications of the marketplace. */
export const getRevenueMarketplaceLink = (): string =>
  `${getConfig().web.quintaroAgentApp}apps/marketplace/apps/e-commerce?categories=e-commerce&compatibility=quintaro&sortBy=recommended`;
