import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { openMessageBox } from "@/stores/message-boxes";
import { useLiveChats } from "../live-chats";
import { useAssignChat, useCanStartNewChat } from "./use-assign-chat";
import { useFollowChat } from "./use-chat-action";

/** Binds the shortcut that picks the longest-waiting customer. */
export function usePickFromQueueShortcut(view: ChatViewType): void {
  const followChat = useFollowChat();
  const firstId = useLiveChats((chats) => chats.queued[0]);
  const canStartNewChat = useCanStartNewChat();
  const { isLoading, pickFromQueue } = useAssignChat();
  const isEnabled = view === ChatViewType.All || view === ChatViewType.Queued;

  async function pick(): Promise<void> {
    if (!firstId) return;
    if (view === ChatViewType.Queued) return void pickFromQueue(firstId);
    // From this very press on, the agent writes to the next customer.
    openMessageBox(firstId);
    if (await pickFromQueue(firstId)) followChat(view, firstId);
  }

  useShortcut(
    ShortcutName.PickFromQueue,
    () => void pick(),
    isEnabled && firstId !== undefined && canStartNewChat && !isLoading,
  );
}
