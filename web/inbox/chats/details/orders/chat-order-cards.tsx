/*
 * Decides which order cards a chat's details offer. The list has the same three ids in every case,
 * and a card that doesn't apply gets `false` as content. A chat outside the archive can get the
 * recent orders, an archived one the orders during and after it. Those two read the cached
 * archived thread first and render their lazily loaded section only if the thread points to an
 * order.
 */
import { ORDER_CARD_IDS } from "@/customer-details/orders/customer-orders";
import { RecentOrdersSection } from "@/customer-details/orders/OrdersSection";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import type { DetailsPanelCard } from "@/customer-details/panel/details-card-context";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { SystemEventSubtype } from "@/services/agent-chat/chat.types";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import type { Customer } from "@/services/agent-chat/customer.types";
import { isSystemEvent } from "@/services/agent-chat/threads/chat-events";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

/**
 * Both lazy components share this import. A module is loaded once, so the second section to appear
 * reuses what the first one fetched.
 */
const loadSections = () => import("./ArchivedOrderSections");
const OrderDuringChatSection = lazyWithRetry(async () => (await loadSections()).OrderDuringChatSection);
const OrderAfterChatSection = lazyWithRetry(async () => (await loadSections()).OrderAfterChatSection);

/** As high as a card with one order, so that the cards below it stay in their place. */
const LOADING = (
  <div style={{ height: 241 }}>
    <DetailsSkeleton />
  </div>
);

interface ChatOrdersProps extends ThreadRef {
  customer: Customer;
}

/** The archive's feed requests the thread, and shows the reason when that fails. */
const useArchivedThread = (threadId: string) => archivedChatQuery.useQuery(threadId, { enabled: false }).data?.thread;

function DuringChat({ chatId, threadId, customer }: ChatOrdersProps) {
  const thread = useArchivedThread(threadId);
  // Looks for an order event before the section is rendered, so a thread without one doesn't load
  // the section's code. A thread without events gives `undefined`, which counts as no order.
  const hasOrder = thread?.events?.some(
    (event) => isSystemEvent(event) && event.subtype === SystemEventSubtype.StoreOrderWasCreated,
  );
  if (!thread || !hasOrder) return null;
  // The key remounts the boundary for another thread, so an error or loading state doesn't carry
  // over to it.
  return (
    <ContentBoundary key={threadId} loadingFallback={LOADING}>
      <OrderDuringChatSection chatId={chatId} thread={thread} customerOrders={customer.orders} />
    </ContentBoundary>
  );
}

function AfterChat({ threadId, customer: { id: customerId, orders } }: ChatOrdersProps) {
  const thread = useArchivedThread(threadId);
  // True only once the thread is there and carries the flag. This check also holds back the
  // attributions request, which the section sends as soon as it renders.
  if (thread?.properties?.ecommerce?.has_indirect_sale !== true) return null;
  // The section throws when its request fails. The boundary hands the error to this function,
  // which adds the ids needed to find the case.
  const report = (error: unknown) =>
    logError("Failed to show the orders after a chat:", error, { extra: { customerId, threadId } });
  return (
    <ContentBoundary key={threadId} loadingFallback={LOADING} onError={report}>
      <OrderAfterChatSection customerId={customerId} thread={thread} customerOrders={orders} />
    </ContentBoundary>
  );
}

/** The order cards of a chat's details: the customer's recent orders, or in the archive those that the chat led to. */
export function getChatOrderCards({
  isArchived,
  isLoading,
  ...chat
}: ChatOrdersProps & { isArchived: boolean; isLoading: boolean }): DetailsPanelCard[] {
  // With the flag off, all three contents are `false`.
  const isOn = environmentFlags().isEnabled(EnvironmentFlag.RecentOrders);
  // An archive card's content is an element even if the component in it renders null, so content
  // alone doesn't prove that a card shows something. Recent orders also wait until loading is
  // over.
  return [
    { id: ORDER_CARD_IDS.recent, content: isOn && !isArchived && !isLoading && <RecentOrdersSection {...chat} /> },
    { id: ORDER_CARD_IDS.duringChat, content: isOn && isArchived && <DuringChat {...chat} /> },
    { id: ORDER_CARD_IDS.afterChat, content: isOn && isArchived && <AfterChat {...chat} /> },
  ];
}
