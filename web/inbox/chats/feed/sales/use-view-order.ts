import { useContext } from "react";
import { useParams } from "react-router";
import { toOrderSidebar } from "@/customer-details/drawer/details-drawer.context";
import { getRecentOrders, ORDER_CARD_IDS } from "@/customer-details/orders/customer-orders";
import { expandOrder } from "@/customer-details/orders/order-expansion";
import { type CustomerActivity, toCustomerOrder } from "@/customer-details/sales-events/customer-activity";
import { describeNotification } from "@/customer-details/sales-events/sales-event-notification";
import { DetailsColumnContext, detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement, EcommerceAnalyticsAction } from "@/services/analytics/chats/chat-analytics.constants";
import { getCachedMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";
import { useInboxMobile } from "../../../narrow/inbox-mobile-context";
import { useThreadContext } from "../thread-context";

/** Returns a function that shows an event's order: in the details panel's list when that has it, else in the drawer. */
export function useViewOrder(activity: CustomerActivity, createdAt: string): () => void {
  const { chatId, threadId, customerId = "" } = useThreadContext();
  const { threadId: routeThreadId = threadId } = useParams();
  const column = useContext(DetailsColumnContext);
  const { isMobile, goToDetails } = useInboxMobile();
  const hasOrderLists = useEnvironmentFlag(EnvironmentFlag.RecentOrders);

  return () => {
    if (activity.type !== "order") return;
    const order = toCustomerOrder(activity, createdAt);
    const isArchive = column?.resizeConfig.panelId === detailsPanelIds.archive;
    // The feed also shows earlier threads, whereas the details belong to the open one.
    const summary = isArchive ? undefined : chatSummaryQuery.read(chatId);
    const openThreadId = summary && isLive(summary) ? summary.last_thread_summary.id : routeThreadId;
    const stored = getCachedMergedCustomer(customerId)?.orders ?? [];
    const orders = stored.some(({ order_id }) => order_id === order.order_id) ? stored : [order, ...stored];
    const isListed = isArchive
      ? threadId === openThreadId
      : getRecentOrders(orders).some(({ order_id }) => order_id === order.order_id);
    const drawers = getInboxSidebarStore().getState();

    if (hasOrderLists && isListed) {
      drawers.clean(openThreadId);
      column?.setIsExpanded(true);
      column?.setSelectedTab(column.resizeConfig.panelId);
      useDetailPanelsStore
        .getState()
        .setPanelState("chats", isArchive ? ORDER_CARD_IDS.duringChat : ORDER_CARD_IDS.recent, true);
      expandOrder(order.order_id);
    } else drawers.setSidebar(openThreadId, toOrderSidebar(order));
    if (isMobile) goToDetails();

    track().inChatNotificationClicked({
      ...describeNotification(activity, threadId, getCurrentPath()),
      action: EcommerceAnalyticsAction.REDIRECTED_TO_ORDER_DETAILS,
      placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
    });
  };
}
