import { type ReactNode, useEffect, useMemo } from "react";
import { OrderCardsBubble } from "@/conversation/order-cards/OrderCardsBubble";
import { SystemMessage } from "@/conversation/SystemMessage";
import {
  type CustomerActivity as Activity,
  type OrderPayload,
  readCustomerActivity,
} from "@/customer-details/sales-events/customer-activity";
import {
  describeNotification,
  toSalesEventNotification,
} from "@/customer-details/sales-events/sales-event-notification";
import { supportsOrderDisplay } from "@/customer-details/store/store-platforms";
import { useIntersectionObserver } from "@/design-system/measurement/use-intersection-observer";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { track } from "@/services/analytics/analytics.instance";
import { isShopifyPlatform } from "@/services/store-orders/external-accounts.types";
import { toOrderGlobalId } from "@/services/store-orders/store-links";
import { useStoreOrder } from "@/services/store-orders/store-orders.get";
import { useStoreConnection } from "@/services/store-orders/use-store-connection";
import { getLineTimes } from "../event-renderer";
import { useThreadContext } from "../thread-context";
import styles from "./CustomerActivity.module.css";
import { buildOrderCardModel, buildShopifyOrderCardModel } from "./order-card-model";
import { useViewOrder } from "./use-view-order";

interface StoreOrderActivityProps {
  payload: OrderPayload;
  bubble: { timestamp: string; tooltipContent: string; onClick: () => void };
  /** The plain activity line. */
  fallback: ReactNode;
}

function ShopifyOrderCard({
  payload,
  bubble,
  fallback,
  externalAccountId,
}: StoreOrderActivityProps & { externalAccountId: string }) {
  const { data, isPending } = useStoreOrder(toOrderGlobalId(payload.order.id), externalAccountId);
  if (isPending) return <OrderCardsBubble loading />;
  if (!data?.details || !data.lineItems) return fallback;
  return <OrderCardsBubble {...buildShopifyOrderCardModel(payload, data)} {...bubble} />;
}

function StoreOrderActivity(props: StoreOrderActivityProps) {
  const { platform, uuid } = props.payload.store;
  const { isLoading, externalAccountId } = useStoreConnection(isShopifyPlatform(platform) ? uuid : "");
  if (!supportsOrderDisplay(platform)) return props.fallback;
  if (externalAccountId) return <ShopifyOrderCard {...props} externalAccountId={externalAccountId} />;
  return <OrderCardsBubble loading={isLoading} {...buildOrderCardModel(props.payload)} {...props.bubble} />;
}

/** The ids of the events whose display has been reported. */
const reported = new Set<string>();

function ActivityContent({ event, activity }: { event: SystemEvent; activity: Activity }) {
  const { threadId } = useThreadContext();
  const viewOrder = useViewOrder(activity, event.created_at);
  const { ref, isIntersecting } = useIntersectionObserver();
  useEffect(() => {
    if (!isIntersecting || reported.has(event.id)) return;
    reported.add(event.id);
    track().inChatNotificationDisplayed(describeNotification(activity, threadId, getCurrentPath()));
  }, [isIntersecting, event.id, activity, threadId]);

  const times = getLineTimes(event);
  const { text, ...notification } = toSalesEventNotification(activity, viewOrder);
  const line = (
    <SystemMessage alignment="left" titleBold {...notification} {...times}>
      {text}
    </SystemMessage>
  );
  const bubble = { timestamp: times.timestamp, tooltipContent: times.timestampWithSeconds, onClick: viewOrder };
  return (
    <div ref={ref} className={styles["customer-activity"]}>
      {activity.type === "order" ? <StoreOrderActivity payload={activity} bubble={bubble} fallback={line} /> : line}
    </div>
  );
}

/** What the customer did in the store during the chat: an order, or a change of the cart. */
export function CustomerActivity({ event }: { event: SystemEvent }) {
  const activity = useMemo(() => readCustomerActivity(event), [event]);
  return activity && <ActivityContent event={event} activity={activity} />;
}
