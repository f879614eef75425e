/*
 * Shows the orders placed during an archived thread and those attributed to it afterwards. The
 * first section reads them from the thread's events, the second from attributions that it
 * requests. Both keep their list oldest first, since the elapsed time is taken from the first
 * entry, and reverse it only for display, so that the newest order is on top.
 */
import { useMemo } from "react";
import { OrdersSection } from "@/customer-details/orders/OrdersSection";
import { formatDuration } from "@/foundation/format/format-duration";
import { MS_PER_SECOND } from "@/foundation/format/milliseconds";
import { plural } from "@/foundation/format/numbers";
import type { Thread } from "@/services/agent-chat/chat.types";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { orderAttributionsQuery } from "@/services/customer-data/order-attributions.list";
import { getOrdersAfterChat, getOrdersDuringChat } from "./thread-orders";

interface SectionProps {
  thread: Thread;
  customerOrders: CustomerOrder[] | undefined;
}

/** How long after `since` the first of the orders was placed. */
function describeElapsed([first, ...others]: CustomerOrder[], since: string, moment: string): string | undefined {
  if (!first) return undefined;
  // An order 89.6 seconds after `since` counts as 90. The minimum of 1 keeps the note sensible
  // when both times coincide or the order's time is slightly earlier.
  const seconds = Math.max(1, Math.round((Date.parse(first.created_at) - Date.parse(since)) / MS_PER_SECOND));
  return `${others.length > 0 ? "First placed" : "Placed"} ${formatDuration(seconds)} after the chat ${moment}`;
}

/**
 * `toReversed` returns a copy. Reversing in place would turn the memoized list around, and with it
 * the first and last entries that the sections read.
 */
const toListProps = (orders: CustomerOrder[]) => ({
  orders: orders.toReversed(),
  showThumbnails: true,
  collapseToThumbnails: orders.length === 1,
});

export function OrderDuringChatSection({ chatId, thread, customerOrders }: SectionProps & { chatId: string }) {
  // Besides saving work, the memo limits the logging: reading the orders reports malformed events,
  // which would otherwise happen on every render.
  const orders = useMemo(
    () => getOrdersDuringChat({ chatId, threadId: thread.id }, thread.events ?? [], customerOrders),
    [chatId, thread, customerOrders],
  );
  // The last entry is the newest order, hence the top one in the reversed list, and it starts
  // expanded.
  return (
    <OrdersSection
      {...toListProps(orders)}
      label="Order during chat"
      note={describeElapsed(orders, thread.created_at, "started")}
      displayEvent="orderDuringChatDisplayed"
      placement={OrderListPlacement.ORDER_DURING_CHAT}
      defaultExpandedOrderId={orders.at(-1)?.order_id}
    />
  );
}

/** Suspends while the attributions load, and throws when they can't be had. */
export function OrderAfterChatSection({ customerId, thread, customerOrders }: SectionProps & { customerId: string }) {
  const threadId = thread.id;
  const { data: attributions } = orderAttributionsQuery.useSuspenseQuery({ customerId, threadId });
  const orders = useMemo(
    () => getOrdersAfterChat({ customerId, threadId }, attributions, customerOrders),
    [customerId, threadId, attributions, customerOrders],
  );
  // The time is counted from the thread's last event, or from its creation if it has no events.
  // When `has_sale` is true no order starts expanded here; otherwise the newest one does.
  return (
    <OrdersSection
      {...toListProps(orders)}
      label={`${plural(orders.length, "Order", "Orders")} after chat`}
      note={describeElapsed(orders, thread.events?.at(-1)?.created_at ?? thread.created_at, "ended")}
      displayEvent="orderAfterChatWasDisplayed"
      placement={OrderListPlacement.ORDER_AFTER_CHAT}
      defaultExpandedOrderId={thread.properties?.ecommerce?.has_sale === true ? undefined : orders.at(-1)?.order_id}
    />
  );
}
