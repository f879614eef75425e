/*
 * Turns one chat into the ordered options of its action menu. The state from `chatActionsService`
 * decides which actions are offered, while bans, the chat limit, realtime availability and running
 * requests hide or disable some of them. Routing items head the list, followed by transfer, ticket
 * and transcript, then ending and banning, then customer, link and application items. The
 * restriction for the example chat comes last, on the finished list, so that it also covers the
 * items that other hooks supply.
 */
import { compact } from "es-toolkit";
import { useVipCustomerActionItem } from "@/customer-details/vip/use-vip-customer-action-item";
import { joinMenuGroups } from "@/design-system/action-menu/action-menu.helpers";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { Archives } from "@/icons/lib/Archives";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { Chats } from "@/icons/lib/Chats";
import { ChatTakeover } from "@/icons/lib/ChatTakeover";
import { Close } from "@/icons/lib/Close";
import { Tickets } from "@/icons/lib/Tickets";
import { Transfer } from "@/icons/lib/Transfer";
import { UserAssign } from "@/icons/lib/UserAssign";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { type ChatSummary, ChatViewType } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { useTrackChatAssignedToSelf, useTrackChatSupervise } from "@/services/analytics/chats/chat-action-tracking";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useViewParam } from "../use-view-param";
import type { ChatActionMenuPlacement } from "./ChatActionMenu";
import { createCopyChatLinkItem, createSendTranscriptItem, createChatMenuItem as item } from "./chat-menu-item";
import { useApplicationButtonItems } from "./use-application-button-items";
import { useArchiveChat } from "./use-archive-chat";
import { assignChatErrorToast, useAssignChat, useChatLimit } from "./use-assign-chat";
import { useBanMenuItem } from "./use-ban-menu-item";
import { useChatAction, useJoinChat } from "./use-chat-action";
import { useOpenTicketFromChat } from "./use-open-ticket-from-chat";
import { useResumeChat } from "./use-resume-chat";
import { useStopSupervising } from "./use-stop-supervising";
import { useSupervisingActions } from "./use-supervising-actions";
import { useTakeOverChat } from "./use-take-over-chat";

/**
 * Goes with the tracking calls whatever the `placement` argument says; that argument only decides
 * whether this is the menu of the open chat. "Create ticket" reports a placement of its own.
 */
const PLACEMENT = "chat_action_menu";

/** The example chat has no real customer, so it can only become a ticket and be ended. */
const ALLOWED_FOR_SAMPLE = ["createTicket", "closeChat", "archiveChat", "openChat"];
/**
 * Spread after an item's own fields, so these values win: a `transfer` item with `disabled: false`
 * comes out disabled with this tooltip, while `closeChat` passes unchanged. Restricted items stay
 * in the menu.
 */
const RESTRICTED = { disabled: true, tooltipContent: "Not available in the example chat." };

/** The items that change who has the chat. */
function useRoutingItems(chat: ChatSummary, isBanned: boolean): ActionMenuOption[] {
  const { id: chatId, last_thread_summary: thread } = chat;
  const { isActionAllowed } = chatActionsService().getState(chat);
  const { viewType } = useViewParam();
  const isOffline = !useRtmAvailable();
  const limit = useChatLimit();
  // Matched by thread and not by chat. With no supervised list yet this is undefined, which counts
  // as not supervised and keeps "Assign to me".
  const wasSupervised = useInboxChatsStore((state) => state.recentlyVisitedChats.supervised?.includes(thread.id));
  const joinChat = useJoinChat();
  const assigning = useAssignChat();
  // Has a loading flag of its own, which disables just "Assign automatically".
  // `assigning.isLoading` is shared, so picking from the queue also disables "Assign to me" and
  // the other way round.
  const routing = useChatAction(chatId);
  const resuming = useResumeChat();
  const supervising = useSupervisingActions(chatId, thread.id);
  const stopping = useStopSupervising(chatId, thread.id, PLACEMENT);
  const takingOver = useTakeOverChat(chatId, thread.id);
  const trackAssigned = useTrackChatAssignedToSelf(chatId);
  const trackSupervise = useTrackChatSupervise(chatId);

  // The common options of items that give the agent one more chat. They are disabled while their
  // own request runs, without a realtime connection, or when `limit` says so, and the tooltip
  // comes from the limit alone. The click goes through `joinChat`, which leaves the conversation
  // on screen before it runs `add` and then opens this chat.
  const addsOwnChat = (isLoading: boolean, add: () => Promise<unknown>) => ({
    disabled: isLoading || isOffline || limit.disabled,
    tooltipContent: limit.tooltipContent,
    onClick: () => joinChat(chatId, add),
  });

  // Doesn't go through `joinChat`, because the chat may end up with someone else: the agent stays
  // where they are. A failure arrives as `error` in the result and is shown here.
  async function autoAssign(): Promise<void> {
    const { error } = await routing.perform("autoAssign");
    if (error) assignChatErrorToast(error);
  }

  // Tracked after the request and only if it succeeded. `joinChat` ignores what this resolves to,
  // so a failed assignment is simply not counted.
  async function assignToMe(): Promise<void> {
    if (await assigning.assignToMe(chatId)) trackAssigned({ placement: PLACEMENT });
  }

  // Unlike `assignToMe`, this tracks the click before the outcome is known. Its item doesn't use
  // `addsOwnChat`, so neither the chat limit nor a lost connection disables it.
  function supervise(): void {
    trackSupervise({ placement: PLACEMENT });
    void joinChat(chatId, supervising.startSupervising);
  }

  // `compact` drops the `false` that a failed condition leaves, and the order here is the order in
  // the menu. `isBanned` hides "Open chat" and "Assign to me" but not picking from the queue or
  // taking over. "Open chat" is also left out in the AI agents' active view.
  return compact([
    isActionAllowed("pickFromQueue") &&
      item(
        "pickFromQueue",
        UserAssign,
        "Pick from queue",
        addsOwnChat(assigning.isLoading, () => assigning.pickFromQueue(chatId)),
      ),
    isActionAllowed("autoAssign") &&
      item("autoAssign", ArrowsShuffle, "Assign automatically", {
        disabled: isOffline || routing.isLoading,
        onClick: autoAssign,
      }),
    isActionAllowed("resume") &&
      !isBanned &&
      viewType !== ChatViewType.AiAgentActive &&
      item(
        "openChat",
        Chats,
        "Open chat",
        addsOwnChat(resuming.isLoading, () => resuming.resumeChat(chat)),
      ),
    isActionAllowed("assignToMe") &&
      !isBanned &&
      !wasSupervised &&
      item("assignToMe", UserAssign, "Assign to me", addsOwnChat(assigning.isLoading, assignToMe)),
    isActionAllowed("stopSupervising") &&
      item("stopSupervising", VisibilityOff, stopping.isLoading ? "Stopping..." : "Stop supervising", {
        disabled: isOffline,
        onClick: stopping.stop,
      }),
    isActionAllowed("supervise") &&
      item("superviseChat", VisibilityOn, supervising.isLoading ? "Loading..." : "Supervise chat", {
        onClick: supervise,
      }),
    isActionAllowed("takeOver") &&
      item("takeOverChat", ChatTakeover, "Take over chat", addsOwnChat(takingOver.isLoading, takingOver.takeOver)),
  ]);
}

export function useChatActionMenuItems(chat: ChatSummary, placement: ChatActionMenuPlacement): ActionMenuOption[] {
  const { id: chatId, last_thread_summary: thread } = chat;
  const { isActionAllowed } = chatActionsService().getState(chat);
  const openModal = useInboxChatsStore((state) => state.openModal);
  const disabled = !useRtmAvailable();
  const customer = useCurrentCustomer(chatId) ?? undefined;
  const { isBanned } = useIsCustomerBanned(customer);
  const { isBlocked } = useChannelBlock(chat);
  const { archiveChat } = useArchiveChat(chatId);
  // A blocked channel counts like a banned customer here: either one is enough to hide the items
  // that depend on `isBanned`.
  const routingItems = useRoutingItems(chat, isBanned || isBlocked);
  const banItem = useBanMenuItem(chat);
  // These two need the details column, which only the open chat has.
  const isOpenChat = placement === "ChatHeader";
  // A hook must run on each render, so outside the header it gets an undefined id instead of being
  // skipped.
  const vipItem = useVipCustomerActionItem(
    isOpenChat ? customer?.id : undefined,
    PLACEMENT,
    customer?.relationship_level,
  );
  const openTicket = useOpenTicketFromChat();
  const applicationItems = useApplicationButtonItems(chat, customer, isOpenChat);
  const isSample = isSampleChat(chat);

  // At most one way to end the chat is offered. Closing wins if it is allowed, and only opens a
  // confirmation. Otherwise a chat that is no longer live can be archived, which runs at once. A
  // live chat that can't be closed gives `false`, even if `archiveAndRemove` is allowed.
  const closeItem = isActionAllowed("close")
    ? item("closeChat", Close, isSample ? "End example chat" : "Close chat", {
        onClick: () => openModal({ type: InboxChatModalType.CloseConfirmation, props: { chatId } }),
      })
    : !isLive(chat) &&
      isActionAllowed("archiveAndRemove") &&
      item("archiveChat", Archives, "Archive chat", { disabled, onClick: archiveChat });

  const groups = [
    routingItems,
    compact([
      isActionAllowed("transfer") &&
        item("transfer", Transfer, "Transfer to…", {
          disabled,
          onClick: () => openModal({ type: InboxChatModalType.Transfer, props: { chatId } }),
        }),
      isOpenChat &&
        openTicket &&
        item("createTicket", Tickets, "Create ticket", {
          onClick: () => openTicket({ threadId: thread.id, placement: AnalyticsPlacement.CHAT_HEADER_MENU }),
        }),
      createSendTranscriptItem(chatId, thread.id),
    ]),
    compact([closeItem, banItem]),
    compact([vipItem, createCopyChatLinkItem(getChatPath(ChatViewType.All, chatId)), ...applicationItems]),
  ];
  // Without a close or archive item the groups are flattened into one plain list, in the same
  // order, and a ban item keeps its place in it.
  const items = closeItem ? joinMenuGroups(groups) : groups.flat();
  return isSample
    ? items.map((one) => (ALLOWED_FOR_SAMPLE.includes(one.key) ? one : { ...one, ...RESTRICTED }))
    : items;
}
