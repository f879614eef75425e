/*
 * Shows who the customer of a chat is and everything known about the conversation, as an editable
 * customer card above a list of cards. The chat record comes first, its customer is then completed
 * with merged data, and both the panel and the drawer get them through `useChatCustomer`. The
 * panel shows the customer card while the merged data loads, and the other cards afterwards.
 * Archived chats and sample chats go through the same code with some cards and actions switched
 * off.
 */
import { omit } from "es-toolkit";
import { type ComponentType, useMemo } from "react";
import { TAGS_CARD_IDS } from "@/conversation/tags/TagPicker";
import { useCustomSectionCards } from "@/customer-details/apps/use-custom-section-cards";
import { RecentConversationsCard } from "@/customer-details/conversations/RecentConversationsCard";
import { RECENT_CONVERSATIONS_CARD } from "@/customer-details/conversations/recent-conversations";
import { CustomerCard } from "@/customer-details/customer-card/CustomerCard";
import { useCustomerEdits } from "@/customer-details/customer-card/use-customer-edits";
import { DetailsDrawer } from "@/customer-details/drawer/DetailsDrawer";
import { DrawerSkeleton } from "@/customer-details/drawer/DrawerSkeleton";
import type { DrawerViewProps } from "@/customer-details/drawer/details-drawer.context";
import {
  useAccountPropertyCards,
  useCustomerPropertiesPanelItems,
} from "@/customer-details/fields/cards/use-customer-field-cards";
import { openCustomerProfile } from "@/customer-details/hover-card/open-customer-profile";
import { DetailsCardList } from "@/customer-details/panel/DetailsCardList";
import { DetailsError, DetailsSkeleton, EmptyDetails } from "@/customer-details/panel/DetailsPlaceholders";
import type { DetailsPanelCard } from "@/customer-details/panel/details-card-context";
import { StorePoliciesSection } from "@/customer-details/store/StorePoliciesSection";
import { getVisitCards } from "@/customer-details/visit/visit-cards";
import { ReuseUntouched } from "@/foundation/react/ReuseUntouched";
import { isChatOutOfReach } from "@/services/agent-chat/agent-chat-api.error";
import { getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { type ChatRecord, chatQuery } from "@/services/agent-chat/chats/chat-records";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getThreadsRequest, useThreadList } from "@/services/agent-chat/threads/thread-lists";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { AppProduct } from "@/services/applications/applications.types";
import { useCustomer } from "@/services/customer-data/merged-customers.get";
import { ChatInfoSection } from "./ChatInfoSection";
import { ChatTagsSection } from "./ChatTagsSection";
import { getChatOrderCards } from "./orders/chat-order-cards";

/** The details don't show how far somebody has read, which changes with every message. */
const withoutReadMarks = (chat: ChatRecord): ChatRecord => ({
  ...chat,
  users: chat.users.map((user) => omit(user, ["events_seen_up_to"])),
});

function useChatCustomer(chatId: string) {
  const chat = chatQuery.useSelection(chatId, withoutReadMarks);
  const user = chat.data?.users.find(isCustomer);
  // Undefined while the chat loads and for a chat without a customer. The memo keeps the object
  // the same until the selected user changes.
  const known = useMemo((): Customer | undefined => user && { ...user, type: "customer" }, [user]);
  // The chat's own loading and error state stays under `chat`; the flags beside it are about the
  // customer's merged data. Callers have to check both.
  return { chat, ...useCustomer(known) };
}

interface ChatDetailsPanelProps extends ThreadRef {
  isArchived: boolean;
}

interface EditableCustomerCardProps extends ChatDetailsPanelProps {
  customer: Customer;
  /**
   * The merged data is still on its way. The card is shown already, with its pending flag set.
   */
  isLoading: boolean;
  isExample: boolean;
}

function EditableCustomerCard({ customer, chatId, isArchived, isLoading, isExample }: EditableCustomerCardProps) {
  const edits = useCustomerEdits(customer, isArchived ? "archive" : "chats");
  // A sample customer can't be marked as VIP and has no link to a profile. The pending flag must
  // come after the spread edits, or their value would override it and drop the loading state.
  return (
    <CustomerCard
      {...edits}
      {...{ customer, chatId }}
      editable
      canMarkAsVip={!isExample}
      onGoToProfile={isExample ? undefined : () => openCustomerProfile(customer.id)}
      isLoading={isLoading}
      isPendingCustomerUpdate={edits.isPendingCustomerUpdate || isLoading}
    />
  );
}

/** The "Details" tab beside an open or archived chat. */
export function ChatDetailsPanel(props: ChatDetailsPanelProps) {
  // The early returns below come after all the hooks, so the card hooks have to cope with a
  // missing customer.
  const { chat, customer, isLoading, error, refetch } = useChatCustomer(props.chatId);
  // The feed's request brings the thread, which the cards would otherwise download again.
  const threads = useThreadList(getThreadsRequest(props.chatId), { enabled: false });
  const appCards = useCustomSectionCards(AppProduct.Quintaro, customer?.id ?? "", customer);
  // The fields are read-only just for an open sample chat. Before the chat has loaded they aren't,
  // but the skeleton is shown then.
  const fieldCards = useCustomerPropertiesPanelItems({
    customer,
    location: props.isArchived ? "archive" : "chats",
    chatId: props.chatId,
    threadId: props.threadId,
    isPendingCustomerUpdate: isLoading,
    readOnly: !props.isArchived && chat.data !== undefined && isSampleChat(chat.data),
  });
  // The customer is held back until the merged data is there, so these cards aren't built from a
  // partial one.
  const accountCards = useAccountPropertyCards(isLoading ? undefined : customer);
  // A chat out of the agent's reach keeps the skeleton and gets no error with a retry.
  if (chat.isPending || threads.isLoading || isChatOutOfReach(chat.error)) return <DetailsSkeleton />;
  // Tests the data and not the error, so a chat that was loaded before stays on screen if a later
  // request fails.
  if (!chat.data) return <DetailsError message="Couldn't load chat details." onRetry={() => void chat.refetch()} />;
  // The chat has loaded, but none of its users is a customer.
  if (!customer) return <EmptyDetails />;

  // An archived chat never counts as an example, even if it is a sample chat, so it keeps the
  // recent conversations and the apps' cards.
  const isExample = !props.isArchived && isSampleChat(chat.data);
  // In their default order. A new card needs only an entry here: it joins the agent's order after its predecessor.
  const cards: DetailsPanelCard[] = [
    ...getChatOrderCards({ ...props, customer, isLoading }),
    ...fieldCards,
    { id: "chatInfoContent", content: <ChatInfoSection {...props} /> },
    ...accountCards,
    {
      id: TAGS_CARD_IDS.chats,
      content: <ChatTagsSection {...props} isExample={isExample} />,
    },
    {
      id: RECENT_CONVERSATIONS_CARD,
      content: !isExample && <RecentConversationsCard customer={customer} currentId={props.threadId} />,
    },
    // A chat from a messaging channel has no visit.
    ...getVisitCards(customer, { withPages: !props.isArchived, withInfo: !getChatChannel(chat.data) }),
    ...(isExample ? [] : appCards),
    {
      id: "storePolicies",
      defaultIsClosed: true,
      content: !props.isArchived && <StorePoliciesSection customer={customer} />,
    },
  ];
  // If the merged data can't be loaded, the error stands between the customer card and the list,
  // and the cards still show what is known.
  return (
    // A customer may write again, which starts a new thread, while the agent edits something here.
    <ReuseUntouched owner={props.chatId}>
      <EditableCustomerCard {...props} {...{ customer, isLoading, isExample }} />
      {error && <DetailsError message="Couldn't load customer details." onRetry={() => void refetch()} />}
      {/* The orders come first, and would push the other cards away from under the pointer. */}
      {isLoading ? <DetailsSkeleton /> : <DetailsCardList cards={cards} section="chats" />}
    </ReuseUntouched>
  );
}

export function ChatDetailsDrawer({ View, ...thread }: ThreadRef & { View: ComponentType<DrawerViewProps> }) {
  // The drawer sits beside the panel in the column, not inside it, so it reads the customer
  // itself.
  const { chat, customer, isLoading } = useChatCustomer(thread.chatId);
  // The view may get an undefined customer, when the chat has none or couldn't be loaded, and has
  // to handle that.
  return (
    <DetailsDrawer>
      {chat.isPending || isLoading ? <DrawerSkeleton /> : <View {...thread} customer={customer} />}
    </DetailsDrawer>
  );
}
