/*
 * Lets the agent archive an unassigned chat or take it. The two actions have separate loading
 * states, and the chat limit applies to taking the chat but not to archiving it.
 */
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { useTrackChatAssignedToSelf } from "@/services/analytics/chats/chat-action-tracking";
import { useArchiveChat } from "../../actions/use-archive-chat";
import { useAssignChat, useChatLimit } from "../../actions/use-assign-chat";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/** For a chat that nobody has taken. */
export function UnassignedChatFooter({ chat }: { chat: ChatSummary }) {
  const limit = useChatLimit();
  const { isLoading: isAssigning, assignToMe } = useAssignChat();
  const { isLoading: isArchiving, archiveChat } = useArchiveChat(chat.id);
  const trackAssigned = useTrackChatAssignedToSelf(chat.id);

  async function assign(): Promise<void> {
    // The result of assignToMe decides whether the assignment is tracked, so an attempt that
    // yields a falsy result isn't counted.
    if (await assignToMe(chat.id)) trackAssigned({ placement: "chat_footer" });
  }

  return (
    <ChatFooterBar
      text="Unassigned chat"
      buttons={
        <>
          <ChatFooterButton loading={isArchiving} onClick={archiveChat}>
            Archive
          </ChatFooterButton>
          <ChatFooterButton {...limit} kind="primary" loading={isAssigning} onClick={assign}>
            Assign to me
          </ChatFooterButton>
        </>
      }
    />
  );
}
