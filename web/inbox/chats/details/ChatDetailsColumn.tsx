/*
 * Builds the column beside a chat: the details panel, the Copilot, the apps' items and a drawer
 * over them. The ids pass through a delay, so the messages of a newly opened chat are painted
 * before the details follow. The drawer's state belongs to the thread, is shared through context
 * and decides which view, if any, the drawer shows. The heavier parts are loaded lazily.
 */
import { memo, useContext, useMemo } from "react";
import { usePluginWidgetPanelItems } from "@/customer-details/apps/use-plugin-widget-panel-items";
import { CopilotTab } from "@/customer-details/copilot/copilot-tab";
import { CustomerDrawerView } from "@/customer-details/drawer/CustomerDrawerView";
import {
  DetailsDrawerContext,
  DetailsDrawerViewsContext,
  useDetailsDrawerState,
} from "@/customer-details/drawer/details-drawer.context";
import { useSidebarContentSync } from "@/customer-details/drawer/use-sidebar-content-sync";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useValueAfterPaint } from "@/foundation/react/use-value-after-paint";
import { type ChatRecord, chatQuery } from "@/services/agent-chat/chats/chat-records";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { AppProduct } from "@/services/applications/applications.types";
import { InboxDetailsColumn } from "../../narrow/InboxDetailsColumn";

/**
 * This and the drawer below come from the same module, so they share one download.
 */
const ChatDetailsPanel = lazyWhenOnline(async () => (await import("./ChatDetailsPanel")).ChatDetailsPanel);
const ChatDetailsDrawer = lazyWhenOnline(async () => (await import("./ChatDetailsPanel")).ChatDetailsDrawer);
const ChatPluginWidget = lazyWhenOnline(
  async () => (await import("@/customer-details/apps/PluginWidget")).ChatPluginWidget,
);
const CUSTOMER_VIEWS = { cart: CustomerDrawerView, order: CustomerDrawerView, orders_list: CustomerDrawerView };

interface ChatDetailsColumnProps {
  chatId: string;
  threadId: string;
  /** The thread was opened from the archive, or from another list of closed chats. */
  isArchived?: boolean;
}

/** The details column beside a chat. Its layout must be inside a `DetailsPanelNarrowGate`. */
export function ChatDetailsColumn({ chatId, threadId, isArchived }: ChatDetailsColumnProps) {
  // Gets the new thread at once, while the details below still show the previous one.
  useSidebarContentSync(threadId);
  // When the agent switches chats, the messages are painted first.
  const thread = useValueAfterPaint(useMemo(() => ({ chatId, threadId }), [chatId, threadId]));
  // The two ids travel in one object, so the details can't pair one chat with another's thread.
  // The memo gives a new object only when an id changes.
  return <ThreadDetails {...thread} isArchived={isArchived} />;
}

const getCustomerId = ({ users }: ChatRecord) => users.find(isCustomer)?.id;

function ChatCopilot({ chatId }: { chatId: string }) {
  // A chat without a customer gives null, and the Copilot opens all the same. Only a pending chat
  // shows the skeleton.
  const { data: customerId = null, isPending } = chatQuery.useSelection(chatId, getCustomerId);
  if (isPending) return <DetailsSkeleton />;
  return <CopilotTab contextId={chatId} entityMode="chat" customerId={customerId} />;
}

/**
 * The memo makes the delay work: when the agent switches chats, the column renders at once with
 * the old ids, and the details skip that render.
 */
const ThreadDetails = memo(function ThreadDetails({ chatId, threadId, isArchived = false }: ChatDetailsColumnProps) {
  const drawer = useDetailsDrawerState(threadId);
  const views = useContext(DetailsDrawerViewsContext);
  const appItems = usePluginWidgetPanelItems(AppProduct.Quintaro, (widget) => (
    <ChatPluginWidget {...{ widget, chatId, threadId }} source={isArchived ? "archives" : "chats"} />
  ));
  // If the summary can't be read, the chat isn't treated as a sample and keeps its app items.
  const chat = chatSummaryQuery.read(chatId);
  // Views from the context are spread last, so they replace a built-in one of the same name.
  // Content without a view gives undefined and no drawer. The drawer is keyed by thread, so
  // another thread starts it afresh.
  const View = drawer.sidebar && { ...CUSTOMER_VIEWS, ...views }[drawer.sidebar.sidebar_content];
  return (
    <DetailsDrawerContext value={drawer}>
      <InboxDetailsColumn
        copilot={<ChatCopilot chatId={chatId} />}
        extraItems={chat && isSampleChat(chat) ? [] : appItems}
        drawer={View && <ChatDetailsDrawer key={threadId} {...{ chatId, threadId, View }} />}
      >
        <ChatDetailsPanel {...{ chatId, threadId, isArchived }} />
      </InboxDetailsColumn>
    </DetailsDrawerContext>
  );
});
