/*
 * Wraps a lazily loaded orders list in a draggable details card and reports that it was displayed.
 * The section disappears without orders but stays mounted, which is how it can tell a first order
 * that arrives later from one that was there at the start. RecentOrdersSection feeds it the newest
 * orders and a key that starts it afresh for another customer or thread.
 */
import { useContext, useEffect, useState } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import type { Customer } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { DetailsBoundary } from "../panel/DetailsBoundary";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { DetailsCardContext } from "../panel/details-card-context";
import { getAnalyticsSource } from "../store/store-platforms";
import { getRecentOrders } from "./customer-orders";
import styles from "./Orders.module.css";
import type { OrdersListProps } from "./OrdersList";

/**
 * The module exports a named component, so the loader picks it out. Until it has loaded, the
 * Suspense boundary in DetailsBoundary shows the skeleton.
 */
const OrdersList = lazyWhenOnline(async () => (await import("./OrdersList")).OrdersList);

/**
 * Takes the list's own props, so it draws as many cards as will follow and leaves extra height for
 * the one that starts open.
 */
function OrdersSkeleton({ orders, defaultExpandedOrderId }: OrdersListProps) {
  return (
    <div className={styles.list}>
      {orders.map(({ order_id }) => (
        <div key={order_id} className={styles.card}>
          <SkeletonText animated width={180} height={20} />
          <SkeletonText animated width={120} height={21} />
          {order_id === defaultExpandedOrderId && <SkeletonText animated width="100%" height={73} />}
        </div>
      ))}
    </div>
  );
}

interface OrdersSectionProps extends OrdersListProps {
  label: string;
  /** A line above the list. */
  note?: string;
  /** Reported once for each mount that has orders. */
  displayEvent: "recentOrdersDisplayed" | "orderDuringChatDisplayed" | "orderAfterChatWasDisplayed";
}

/** A details card around an orders list; nothing without orders. Key it by its thread or ticket. */
export function OrdersSection({ label, note, displayEvent, ...list }: OrdersSectionProps) {
  const { isOverlay } = useContext(DetailsCardContext);
  const platform = list.orders[0]?.store_platform;
  // The copy shown during a drag has isOverlay set and gets no source, so dragging the card
  // doesn't report a second display.
  const source = platform && !isOverlay ? getAnalyticsSource(platform) : undefined;
  useEffect(() => {
    if (source) track()[displayEvent]({ source, path: getCurrentPath() });
  }, [source, displayEvent]);

  // An order that arrives while the section is empty is as new as one that joins a list.
  const [startedEmpty] = useState(list.orders.length === 0);
  // Must stay below the hooks: React needs the same hooks in every render, and orders may come and
  // go while this is mounted.
  if (list.orders.length === 0) return null;
  // Opens the first order to reach an empty recent list. The value matters just when the list
  // mounts, as it seeds the reducer's initial state. The list props are spread after it, so a
  // defaultExpandedOrderId from the caller wins.
  const firstArrival = startedEmpty && list.placement === OrderListPlacement.RECENT_ORDERS ? list.orders[0] : undefined;
  return (
    <DraggableDetailsCard label={label} fullSpaceContent isLazy>
      <div className={styles.section}>
        {note && (
          <Text size="sm" className={styles.secondary}>
            {note}
          </Text>
        )}
        <DetailsBoundary skeleton={<OrdersSkeleton {...list} />}>
          <OrdersList defaultExpandedOrderId={firstArrival?.order_id} {...list} />
        </DetailsBoundary>
      </div>
    </DraggableDetailsCard>
  );
}

/** The customer's two newest orders. Mount it once the customer's record has loaded. */
export function RecentOrdersSection({ customer, threadId }: { customer: Customer; threadId: string }) {
  // The key remounts the section on a switch, so startedEmpty is measured again. Mounted before
  // the record loads, it would start empty and treat old orders as new arrivals.
  return (
    <OrdersSection
      key={`${customer.id} ${threadId}`}
      label="Recent orders"
      displayEvent="recentOrdersDisplayed"
      placement={OrderListPlacement.RECENT_ORDERS}
      orders={getRecentOrders(customer.orders)}
    />
  );
}
