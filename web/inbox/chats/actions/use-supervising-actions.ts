/*
 * Starts and stops supervising a chat. Starting also switches the editor to notes and, where the
 * current view wouldn't list the chat, moves the agent to the supervised view. Stopping leaves
 * navigation to the caller.
 */
import { useLocation } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { AppPaths } from "@/foundation/paths/location-paths";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useViewParam } from "../use-view-param";
import { useChatAction, useFollowChat } from "./use-chat-action";

/** Both functions resolve to whether they succeeded, and show their own errors. */
export function useSupervisingActions(chatId: string, threadId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  const followChat = useFollowChat();
  const { pathname } = useLocation();
  const { viewType } = useViewParam();
  const listsSupervised = viewType === ChatViewType.Supervised || viewType === ChatViewType.All;
  // The AI agents' view is always left. Other views are left only if they don't list supervised
  // chats and the path is under the chats section: "My chats" there gives true, "All chats" gives
  // false.
  const mustFollow =
    viewType === ChatViewType.AiAgentActive || (!listsSupervised && pathname.startsWith(AppPaths.chats.chats));

  async function startSupervising(): Promise<boolean> {
    if ((await perform("supervise")).error) {
      showToast({ kind: "error", content: "Failed to start supervising the chat. Please try again." });
      return false;
    }
    // Read from the store after the request, so the draft id reflects what the store holds now and
    // not at the click.
    const { getDraftThreadId, setEditorMode } = useInboxChatsStore.getState();
    setEditorMode(getDraftThreadId(chatId, threadId), EditorMode.Note);
    if (mustFollow) followChat(ChatViewType.Supervised, chatId);
    return true;
  }

  // Leaves the editor mode as it is; the boolean tells the caller whether the chat was really let
  // go.
  async function stopSupervising(): Promise<boolean> {
    if ((await perform("stopSupervising")).error) {
      showToast({ kind: "error", content: "Failed to stop supervising the chat. Please try again." });
      return false;
    }
    return true;
  }

  return { startSupervising, stopSupervising, isLoading };
}
