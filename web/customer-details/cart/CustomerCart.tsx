/*
 * Shows a customer's cart after filling in the items that came without a title. `CustomerCart`
 * sets up the shared cart state, and `CompletedCartPreview` reads it, queries the store for the
 * missing variants and merges each answer into its item. Items whose lookup is pending or has
 * failed are still passed on, unchanged.
 */
import { useQueries } from "@tanstack/react-query";
import type { Customer } from "@/services/agent-chat/customer.types";
import { isShopifyPlatform } from "@/services/store-orders/external-accounts.types";
import type { OrderItem } from "@/services/store-orders/order-items";
import { productVariantQuery } from "@/services/store-orders/store-orders.get";
import type { StoreProductVariant } from "@/services/store-orders/store-queries.types";
import { useStoreConnection } from "@/services/store-orders/use-store-connection";
import { CartPreview } from "./CartPreview";
import { CartPreviewProvider, getCartChatId, useCartPreviewContext } from "./CartPreviewProvider";

/**
 * An item without a variant id has nothing to be looked up by, so it stays untitled.
 */
const lacksTitle = ({ title, variantId }: OrderItem) => !title && variantId !== "";

const withVariant = (item: OrderItem, { title, sku, product }: StoreProductVariant): OrderItem => ({
  ...item,
  sku,
  title: product.title,
  variantTitle: title,
  thumbnailUrl: product.featuredMedia?.preview?.image?.url ?? "",
  productPreviewUrl: product.onlineStorePreviewUrl ?? "",
});

/** A Shopify cart may name its items by id alone; those are looked up in the store. */
function CompletedCartPreview() {
  const { cart, platform, storeId, customerCountryCode: country = "US" } = useCartPreviewContext();
  const unnamed = isShopifyPlatform(platform) ? cart.items.filter(lacksTitle) : [];
  // Hooks can't be skipped, so a cart with nothing to look up passes an empty store id instead.
  const { externalAccountId, isLoading } = useStoreConnection(unnamed.length > 0 ? storeId : "");
  // Items of the same variant share a query: ids 7, 7 and 9 make two. Until the account is known
  // there are none.
  const variantIds = externalAccountId ? [...new Set(unnamed.map(({ variantId }) => variantId))] : [];
  const variants = useQueries({
    queries: variantIds.map((variantId) => productVariantQuery.getOptions({ variantId, externalAccountId, country })),
  });
  const failed = variants.filter(({ isError }) => isError);
  const items = cart.items.map((item) => {
    // Results keep the order of `variantIds`, so an id's index finds its result. For an id that
    // wasn't looked up, index -1 yields undefined and the item stays as it is.
    const variant = variants[variantIds.indexOf(item.variantId)]?.data;
    return variant ? withVariant(item, variant) : item;
  });
  return (
    <CartPreview
      items={items}
      isLoading={isLoading || variants.some((variant) => variant.isLoading)}
      hasError={failed.length > 0}
      onRetry={() => {
        // Variants that have loaded are not fetched again.
        for (const { refetch } of failed) void refetch();
      }}
    />
  );
}

export function CustomerCart({ customer }: { customer: Customer }) {
  // A new customer or chat remounts the provider, which resets the start time and the celebrated
  // order held in `useCartOrderSuccess`.
  return (
    <CartPreviewProvider key={`${customer.id} ${getCartChatId(customer)}`} customer={customer}>
      <CompletedCartPreview />
    </CartPreviewProvider>
  );
}
