import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { CHAT_LIMIT_NOTICE, useAssignChat, useCanStartNewChat } from "../../actions/use-assign-chat";
import { emitNextChatNavigation } from "../../emit-next-chat-navigation";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/** For a chat that nobody has taken. */
export function UnassignedChatFooter({ chat }: { chat: ChatSummary }) {
  const canStartNewChat = useCanStartNewChat();
  const { isLoading: isAssigning, assignToMe } = useAssignChat();
  const [isArchiving, setIsArchiving] = useState(false);

  async function archive(): Promise<void> {
    setIsArchiving(true);
    const { error } = await chatActionsService().getState(chat).performAction("archiveAndRemove");
    setIsArchiving(false);
    if (error) showToast({ kind: "error", content: "Couldn't archive the chat" });
    else emitNextChatNavigation(chat.id);
  }

  return (
    <ChatFooterBar
      text="Unassigned chat"
      buttons={
        <>
          <ChatFooterButton loading={isArchiving} onClick={archive}>
            Archive
          </ChatFooterButton>
          <ChatFooterButton
            kind="primary"
            loading={isAssigning}
            disabled={!canStartNewChat}
            tooltipContent={canStartNewChat ? undefined : CHAT_LIMIT_NOTICE}
            onClick={() => assignToMe(chat.id)}
          >
            Assign to me
          </ChatFooterButton>
        </>
      }
    />
  );
}
