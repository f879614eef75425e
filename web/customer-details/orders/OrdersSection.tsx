import { lazy, useContext, useEffect, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Text } from "@/design-system/text/Text";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import type { Customer } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { DetailsCardContext } from "../panel/details-card-context";
import { getAnalyticsSource } from "../store/store-platforms";
import { getRecentOrders } from "./customer-orders";
import styles from "./Orders.module.css";
import type { OrdersListProps } from "./OrdersList";

const OrdersList = lazy(async () => ({ default: (await import("./OrdersList")).OrdersList }));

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
  const source = platform && !isOverlay ? getAnalyticsSource(platform) : undefined;
  useEffect(() => {
    if (source) track()[displayEvent]({ source, path: getCurrentPath() });
  }, [source, displayEvent]);

  // The cards query the store, which a folded section has no need for.
  const [hasOpened, setHasOpened] = useState(false);
  // An order that arrives while the section is empty is as new as one that joins a list.
  const [startedEmpty] = useState(list.orders.length === 0);
  if (list.orders.length === 0) return null;
  const firstArrival = startedEmpty && list.placement === OrderListPlacement.RECENT_ORDERS ? list.orders[0] : undefined;
  return (
    <DraggableDetailsCard label={label} fullSpaceContent onOpenStateChange={(isOpen) => isOpen && setHasOpened(true)}>
      <div className={styles.section}>
        {note && (
          <Text size="sm" className={styles.secondary}>
            {note}
          </Text>
        )}
        <ContentBoundary>
          {hasOpened && <OrdersList defaultExpandedOrderId={firstArrival?.order_id} {...list} />}
        </ContentBoundary>
      </div>
    </DraggableDetailsCard>
  );
}

/** The customer's two newest orders. Mount it once the customer's record has loaded. */
export function RecentOrdersSection({ customer, threadId }: { customer: Customer; threadId: string }) {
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
