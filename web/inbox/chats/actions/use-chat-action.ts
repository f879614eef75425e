import { useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { useIsLeaving } from "@/routing/use-is-leaving";
import type { ChatActionName, ChatActionResult } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { isDisplayed } from "@/services/push/listed-chats";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { leaveConversation } from "@/stores/message-boxes";
import { getChatPathInView } from "../use-chat-selection";
import { useViewParam } from "../use-view-param";

/** Runs an action of the chat actions service, and tells whether it is still running. */
export function useChatAction(chatId: string) {
  const [isLoading, setIsLoading] = useState(false);
  async function perform(name: ChatActionName): Promise<ChatActionResult> {
    setIsLoading(true);
    const result = await chatActionsService().getState(chatId).performAction(name);
    setIsLoading(false);
    return result;
  }
  return { isLoading, perform };
}

/** Opens a chat in the view that an action has moved it to, unless the agent has gone elsewhere since the click. */
export function useFollowChat(): (view: ChatViewType, chatId: string) => void {
  const { viewType } = useViewParam();
  const navigate = useNavigate();
  const { search } = useLocation();
  const isLeaving = useIsLeaving();
  return (view, chatId) => {
    if (isLeaving() || (view === viewType && isDisplayed(chatId))) return;
    // An open drawer belongs to the chat that was on screen.
    const params = new URLSearchParams(search);
    params.delete("sidebar");
    void navigate({ pathname: getChatPathInView(view, chatId), search: params.toString() });
  };
}

/** Runs an action by which the agent leaves the open chat for another, and opens that even if it fails. */
export function useJoinChat(): (chatId: string, join: () => Promise<unknown>) => Promise<void> {
  const { viewType } = useViewParam();
  const followChat = useFollowChat();
  return (chatId, join) =>
    leaveConversation(useInboxChatsStore.getState().currentlyDisplayedChat?.chatId ?? "", async () => {
      await join();
      followChat(viewType, chatId);
    });
}
