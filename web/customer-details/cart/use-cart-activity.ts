import { useEffect, useMemo, useState } from "react";
import { useLocation } from "react-router";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { readThreadEvents, useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { getListedThreadIds, getThreadsRequest, useThreadList } from "@/services/agent-chat/threads/thread-lists";
import { isShopifyPlatform } from "@/services/store-orders/external-accounts.types";
import { formatOrderTotal, readCustomerActivity } from "../sales-events/customer-activity";

const SUCCESS_DURATION = 4000;

const findLastSalesEvent = (events: ChatEvent[]) => events.findLast((event) => readCustomerActivity(event) !== null);

/** The newest sales event of a chat's loaded threads. */
export function useLatestCartEvent(chatId: string) {
  const { data: list } = useThreadList(getThreadsRequest(chatId), { enabled: Boolean(chatId) });
  // Threads are listed newest first, and only the newest one still gets events.
  const newestEvents = useThreadEvents(chatId, list?.pages[0]?.threads[0] ?? "");
  const earlierEvent = useMemo(() => {
    const earlierIds = list ? getListedThreadIds(list).slice(1) : [];
    return earlierIds.map((id) => findLastSalesEvent(readThreadEvents(chatId, id))).find(Boolean);
  }, [chatId, list]);
  const newestEvent = useMemo(() => findLastSalesEvent(newestEvents), [newestEvents]);
  const latestEvent = newestEvent ?? earlierEvent;
  const isOrderLatestEvent = latestEvent !== undefined && readCustomerActivity(latestEvent)?.type === "order";
  return {
    latestEvent,
    isOfEarlierThread: newestEvent === undefined,
    isOrderLatestEvent,
    lastActivityEvent: isOrderLatestEvent ? undefined : latestEvent?.created_at,
  };
}

/** The short success state after an order. Its component must be keyed by the chat. */
export function useCartOrderSuccess({
  platform,
  latestEvent,
  isOfEarlierThread,
  visitStart = "",
}: {
  platform: string;
  latestEvent: ChatEvent | undefined;
  isOfEarlierThread: boolean;
  visitStart?: string;
}) {
  const isInCustomers = useLocation().pathname.startsWith("/customers");
  const [startedAt] = useState(Date.now);
  const [celebratedId, setCelebratedId] = useState<string>();
  const activity = latestEvent && readCustomerActivity(latestEvent);
  const successPrice = activity?.type === "order" ? formatOrderTotal(activity) : undefined;
  const newOrderId =
    latestEvent && successPrice && Date.parse(latestEvent.created_at) >= startedAt ? latestEvent.id : undefined;

  useEffect(() => {
    if (!newOrderId) return;
    const timer = setTimeout(() => setCelebratedId(newOrderId), SUCCESS_DURATION);
    return () => clearTimeout(timer);
  }, [newOrderId]);

  const shouldShowSuccessState = newOrderId !== undefined && newOrderId !== celebratedId;
  // Shopify goes on reporting the cart that has just been bought. An open chat tells of each change since then. After the
  // order of an earlier one, the customer may have filled another cart on a new visit.
  const isBoughtEarlier = isOfEarlierThread && Date.parse(latestEvent?.created_at ?? "") < Date.parse(visitStart);
  const isBought = isShopifyPlatform(platform) && successPrice !== undefined && !isBoughtEarlier && !isInCustomers;
  return { shouldShowSuccessState, shouldShowEmptyCart: isBought && !shouldShowSuccessState, successPrice };
}
