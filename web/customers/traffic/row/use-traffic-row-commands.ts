/*
 * Turns a customer's live data into the commands that a traffic row offers.
 * useTrafficRowActionState condenses the customer and chat summary into a state,
 * chooseTrafficRowAction picks one action from it, and the hook maps that action to a list of
 * commands. All commands are built on each render, but only those of the chosen action are
 * returned. While the agent is offline or a start, assignment or supervising change is running,
 * the returned ones are disabled together.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import type { IconComponent } from "@/icons/icon-component";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { ChatDots } from "@/icons/lib/ChatDots";
import { Edit } from "@/icons/lib/Edit";
import { UserAssign } from "@/icons/lib/UserAssign";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { useAssignChat, useChatLimit } from "@/inbox/chats/actions/use-assign-chat";
import { useSupervisingActions } from "@/inbox/chats/actions/use-supervising-actions";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { getChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { CustomerStatus } from "@/services/agent-chat/customer.types";
import { useRealTimeCustomer } from "@/services/agent-chat/customers/customers";
import { track } from "@/services/analytics/analytics.instance";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import { DEFAULT_OPENING_MESSAGE } from "../list-constants";
import { useCustomMessageModal } from "./CustomMessageModal";
import { chooseTrafficRowAction, type TrafficRowActionState } from "./choose-traffic-row-action";
import { getCartProperties, getChatClickProperties } from "./row-analytics";
import { useChatLink } from "./use-chat-link";
import { useStartChatWithCustomer } from "./use-start-chat-with-customer";

/**
 * What a menu item or an inline button needs in order to show a command and run it.
 */
export interface RowCommand {
  key: string;
  label: string;
  icon: IconComponent;
  disabled?: boolean;
  /** Says why it is disabled. */
  tooltipContent?: string;
  onClick: () => void;
}

export function useTrafficRowActionState(customerId: string): TrafficRowActionState {
  const customer = useRealTimeCustomer(customerId);
  // The first chat in the record is taken as the customer's chat. A customer without chats leaves
  // both ids undefined, which also turns off the summary query below.
  const { chat_id: chatId, thread_id } = customer?.chats?.[0] ?? {};
  const { data: chat } = chatSummaryQuery.useQuery(chatId ?? "", { enabled: Boolean(chatId) });
  // The customer's state isn't pushed when their chat closes.
  const hasChatClosed = customer?.online && chat?.last_thread_summary.active === false;
  // The summary's thread id wins over the one in the customer's record, which serves until the
  // summary has loaded. A customer who can't be found counts as Left, a state that doesn't allow
  // starting a chat. An online customer whose last thread is inactive counts as ChatClosed, which
  // does allow it.
  return {
    customerId,
    chatId,
    threadId: chat?.last_thread_summary.id ?? thread_id,
    relation: getChatRelation(chat, getCurrentAgentEmail() ?? ""),
    hasQueue: Boolean(chat?.last_thread_summary.queue),
    customerState: hasChatClosed ? CustomerStatus.ChatClosed : (customer?.state ?? CustomerStatus.Left),
  };
}

/** What the agent can do with a row's customer, the main command first. Menu and inline buttons both show these. */
export function useTrafficRowCommands(customerId: string, placement: string): RowCommand[] {
  const state = useTrafficRowActionState(customerId);
  // The hooks below must run on every render, so they get empty ids when there is no chat.
  // Commands that use this thread are returned only if chooseTrafficRowAction found both ids.
  const thread = { chatId: state.chatId ?? "", threadId: state.threadId ?? "" };
  const { isBanned } = useIsCustomerBanned(useRealTimeCustomer(customerId));
  const isOffline = useConnectivityStatus().connectionStatus === ConnectionStatus.Offline;
  const limit = useChatLimit();
  const { openChat, showChatToast } = useChatLink();
  const { open: openCustomMessage } = useCustomMessageModal();
  const starting = useStartChatWithCustomer(customerId);
  const assigning = useAssignChat({ button: "pick_from_queue", placement, ...getCartProperties(customerId) });
  const supervising = useSupervisingActions(thread.chatId, thread.threadId);

  // The limit is spread first so that the command's own fields win over it. It is spread into the
  // commands that give the agent a chat or start one; going to, viewing and supervising a chat
  // don't take it.
  const startChat: RowCommand = {
    ...limit,
    key: "start-chat",
    label: starting.isLoading ? "Starting chat…" : "Start chat",
    icon: ChatDots,
    async onClick() {
      track().chatStartClicked(getChatClickProperties(customerId, placement));
      const started = await starting.startChat(DEFAULT_OPENING_MESSAGE);
      // On failure startChat has already shown its error and resolves to undefined, so the success
      // toast is skipped.
      if (started) showChatToast("Chat started.", started);
    },
  };
  const sendMessage: RowCommand = {
    ...limit,
    key: "send-message",
    label: "Send custom message",
    icon: Edit,
    onClick: () => openCustomMessage(customerId, placement),
  };
  // Unlike viewChat, this opens the thread without tracking a click.
  const goToChat: RowCommand = {
    key: "go-to-chat",
    label: "Go to chat",
    icon: ArrowForward,
    onClick: () => openChat(thread),
  };
  const viewChat: RowCommand = {
    key: "view-chat",
    label: "View chat",
    icon: ArrowForward,
    onClick() {
      track().viewChatClicked(getChatClickProperties(customerId, placement));
      openChat(thread);
    },
  };
  const assignToMe: RowCommand = {
    ...limit,
    key: "assign-to-me",
    label: assigning.isLoading ? "Assigning…" : "Assign to me",
    icon: UserAssign,
    async onClick() {
      track().chatAssignedToSelf({ button: "assign_to_me", placement, ...getCartProperties(customerId) });
      // The toast must not claim success when the assignment reports failure.
      if (!(await assigning.assignToMe(thread.chatId))) return;
      // Assigning a closed chat starts a new thread.
      const threadId = chatSummaryQuery.read(thread.chatId)?.last_thread_summary.id ?? thread.threadId;
      showChatToast("Chat assigned to you.", { ...thread, threadId });
    },
  };
  const pickFromQueue: RowCommand = {
    ...limit,
    key: "pick-from-queue",
    label: assigning.isLoading ? "Picking…" : "Pick from queue",
    icon: UserAssign,
    async onClick() {
      // Picking from the queue keeps the thread ids of the click, so no new summary is read here.
      if (await assigning.pickFromQueue(thread.chatId)) showChatToast("Chat picked from the queue.", thread);
    },
  };
  const supervise: RowCommand = {
    key: "supervise",
    label: supervising.isLoading ? "Joining…" : "Supervise",
    icon: VisibilityOn,
    async onClick() {
      track().chatSuperviseClicked({
        button: "supervise",
        path: getCurrentPath(),
        placement,
        ...getCartProperties(customerId),
      });
      if (await supervising.startSupervising()) showChatToast("You're now supervising this chat.", thread);
    },
  };
  const stopSupervising: RowCommand = {
    key: "stop-supervising",
    label: supervising.isLoading ? "Stopping…" : "Stop supervising",
    icon: VisibilityOff,
    onClick() {
      track().chatStopSuperviseClicked({ path: getCurrentPath(), placement });
      // Nothing follows the request here, so its promise is discarded; supervise waits for its
      // result because a toast depends on it.
      void supervising.stopSupervising();
    },
  };

  const action = chooseTrafficRowAction(state);
  if (!action) return [];
  // The action becomes a list with its main command first. An agent who already supervises gets
  // "Go to chat" before "Stop supervising", and an unassigned chat can also be viewed without
  // taking it. A banned customer gets no commands for starting a chat, while the commands for an
  // existing chat stay.
  const commands = {
    "start-chat": isBanned ? [] : [startChat, sendMessage],
    "go-to-chat": [goToChat],
    "stop-supervising": [goToChat, stopSupervising],
    "pick-from-queue": [pickFromQueue],
    "assign-to-me": [assignToMe, viewChat],
    "view-chat": [viewChat],
    supervise: [supervise],
  }[action.type];
  // The start state is shared through the mutation key, so a start for this customer from another
  // component blocks this row as well.
  const isBlocked = isOffline || starting.isLoading || assigning.isLoading || supervising.isLoading;
  // Copies the commands, so a command that the limit has disabled stays disabled even when nothing
  // blocks the row.
  return commands.map((command) => ({ ...command, disabled: isBlocked || command.disabled }));
}
