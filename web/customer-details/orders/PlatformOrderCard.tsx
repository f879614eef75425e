/*
 * Chooses between live store data and the stored order for one card. useOrderSource says whether
 * the order can be read live; if so, ShopifyOrderCard fetches it and falls back to the stored card
 * it was given. An error thrown while rendering either one shows the error card until the order
 * changes.
 */
import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { OrderCard, OrderCardError, type OrderCardListProps } from "./OrderCard";
import { type LiveOrderSource, useOrderSource } from "./order-source";
import { useShopifyOrderDetails } from "./use-shopify-order-details";

function ShopifyOrderCard({
  live,
  fallback,
  ...card
}: OrderCardListProps & { live: LiveOrderSource; fallback: ReactNode }) {
  const { details, isLoading, links, statuses, preparedFulfillments, preparedUnfulfilled } =
    useShopifyOrderDetails(live);
  // Details that are already there keep the live card, even if a later fetch fails.
  if (!details && !isLoading) return fallback;
  return <OrderCard {...card} {...{ isLoading, links, statuses, preparedFulfillments, preparedUnfulfilled }} />;
}

/** A live card for an order of a connected Shopify store; otherwise, or when that fails, the stored order. */
export function PlatformOrderCard(card: OrderCardListProps) {
  const { isLoading, live, links, items } = useOrderSource(card.order);
  // One element serves both as the card for orders that aren't live and as the fallback for those
  // that are.
  const stored = <OrderCard {...card} {...{ isLoading, links }} preparedUnfulfilled={items} />;
  return (
    <ContentBoundary fallback={<OrderCardError order={card.order} />} resetKeys={[card.order]}>
      {live ? <ShopifyOrderCard {...card} live={live} fallback={stored} /> : stored}
    </ContentBoundary>
  );
}
