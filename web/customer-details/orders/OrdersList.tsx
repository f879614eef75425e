/*
 * Renders order cards and decides through one reducer which of them is open. Four inputs feed that
 * reducer: a new first order noticed while rendering, a request read from the shared
 * order-expansion store, a card's toggle, and the item count a card reports once its items are
 * known. A request also sets a highlight, which scrolls to the card in an effect and hands it a
 * nonce. With onOpenOrder the cards don't expand here, and a click goes to the caller.
 */
import { useContext, useEffect, useReducer, useRef, useState } from "react";
import { DetailsColumnContext } from "@/design-system/details-column/details-column-context";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import type { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { getAnalyticsSource } from "../store/store-platforms";
import styles from "./Orders.module.css";
import { clearExpandedOrderId, scrollOrderIntoView, useOrderExpansion } from "./order-expansion";
import { createOrdersListState, reduceOrdersList } from "./orders-list-state";
import { PlatformOrderCard } from "./PlatformOrderCard";

export interface OrdersListProps {
  /** Newest first. */
  orders: CustomerOrder[];
  showThumbnails?: boolean;
  collapseToThumbnails?: boolean;
  defaultExpandedOrderId?: string;
  placement: (typeof OrderListPlacement)[keyof typeof OrderListPlacement];
  /** Makes each card open its order in place of expanding. */
  onOpenOrder?: (order: CustomerOrder) => void;
}

/** Order cards, at most one of them expanded. Key it by the customer or thread that it shows. */
export function OrdersList({
  orders,
  showThumbnails = false,
  collapseToThumbnails = true,
  defaultExpandedOrderId,
  placement,
  onOpenOrder,
}: OrdersListProps) {
  const [state, dispatch] = useReducer(reduceOrdersList, createOrdersListState(defaultExpandedOrderId, showThumbnails));
  const ids = orders.map(({ order_id }) => order_id);
  const [knownIds, setKnownIds] = useState(ids);
  const [newestId] = ids;
  // Setting state while rendering makes React render again before it shows the stale list, and
  // storing the new ids ends the loop. With known ids b, a and new ids c, b, order c arrives and
  // opens. If c then leaves, b is first but already known, so nothing opens.
  if (newestId && !knownIds.includes(newestId)) {
    setKnownIds(ids);
    dispatch({ type: "arrived", orderId: newestId });
  }

  const requestedId = useOrderExpansion(({ expandedOrderId }) => expandedOrderId);
  const hasRequested = requestedId !== null && ids.includes(requestedId);
  useEffect(() => {
    if (requestedId === null) return;
    if (hasRequested) dispatch({ type: "requested", orderId: requestedId, showThumbnails });
    // Cleared even when this list lacks the order, so the request doesn't open an order that joins
    // later. It also lets the same id count as a change when it is asked for again.
    clearExpandedOrderId();
  }, [requestedId, hasRequested, showThumbnails]);

  const listRef = useRef<HTMLDivElement>(null);
  const scrollRef = useContext(DetailsColumnContext)?.detailsPanelScrollRef;
  const { highlight } = state;
  // The reducer makes a new highlight object for a request, so asking twice for one order scrolls
  // twice.
  useEffect(() => {
    if (highlight && listRef.current) scrollOrderIntoView(listRef.current, scrollRef?.current, highlight.orderId);
  }, [highlight, scrollRef]);

  return (
    <div ref={listRef} className={styles.list}>
      {orders.map((order, at) => {
        const orderId = order.order_id;
        const isExpanded = state.expandedId === orderId;
        const cardPlacement = `${placement}_${at + 1}`;
        const hasThumbnails = showThumbnails && state.thumbnailId === orderId && !state.hasMovedAway;
        const toggle = () => {
          dispatch({ type: "toggled", orderId, collapseToThumbnails });
          // isExpanded still holds the value from before the toggle, so closing a card isn't
          // reported.
          if (!isExpanded)
            track().orderExpanded({ placement: cardPlacement, source: getAnalyticsSource(order.store_platform) });
        };
        return (
          <PlatformOrderCard
            key={orderId}
            order={order}
            isExpanded={onOpenOrder ? undefined : isExpanded}
            placement={cardPlacement}
            showThumbnails={onOpenOrder ? showThumbnails : hasThumbnails}
            showCollapseButton={hasThumbnails && (state.counts[orderId] ?? 0) > 1}
            highlightNonce={highlight?.orderId === orderId ? highlight.nonce : undefined}
            onToggle={onOpenOrder ? () => onOpenOrder(order) : toggle}
            onItemsResolved={(id, count) => dispatch({ type: "resolved", orderId: id, count })}
          />
        );
      })}
    </div>
  );
}
