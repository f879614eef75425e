/*
 * Connects the head of the live queue to a keyboard shortcut, and picks through `joinChat` so that
 * the conversation on screen is left first.
 */
import { endSilence } from "@/design-system/focus/typing";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { useLiveChats } from "../live-chats";
import { useAssignChat, useCanStartNewChat } from "./use-assign-chat";
import { useJoinChat } from "./use-chat-action";

/** Binds the shortcut that picks the longest-waiting customer. */
export function usePickFromQueueShortcut(view: ChatViewType): void {
  const joinChat = useJoinChat();
  // Undefined when the queue is empty, which also turns the shortcut off.
  const firstId = useLiveChats((chats) => chats.queued[0]);
  const canStartNewChat = useCanStartNewChat();
  const { isLoading, pickFromQueue } = useAssignChat();
  const isEnabled = view === ChatViewType.All || view === ChatViewType.Queued;

  function pick(): void {
    if (!firstId) return;
    endSilence();
    // The id is fixed at the key press, so the chat picked and the chat opened are the same even
    // if the queue moves meanwhile.
    void joinChat(firstId, () => pickFromQueue(firstId));
  }

  useShortcut(ShortcutName.PickFromQueue, pick, isEnabled && firstId !== undefined && canStartNewChat && !isLoading);
}
