import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { resumeChat } from "@/services/agent-chat/actions/resume-chat";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { requestComposerFocus } from "@/stores/inbox-chats/composer-focus";
import { CHAT_LIMIT_NOTICE, useCanStartNewChat } from "../../actions/use-assign-chat";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/** The footer of a closed chat that can be reopened. */
export function ReopenChatFooter({ chat }: { chat: ChatSummary }) {
  const canStartNewChat = useCanStartNewChat();
  const [isReopening, setIsReopening] = useState(false);

  async function reopen(): Promise<void> {
    requestComposerFocus(chat.id);
    setIsReopening(true);
    try {
      await resumeChat(chat);
    } catch (error) {
      logError("Failed to reopen a chat:", error);
      showToast({ kind: "error", content: "Couldn't reopen the chat" });
    } finally {
      setIsReopening(false);
    }
  }

  return (
    <ChatFooterBar
      text={isSampleChat(chat) ? "The example chat has been archived." : "Archived chat"}
      buttons={
        <ChatFooterButton
          loading={isReopening}
          disabled={!canStartNewChat}
          tooltipContent={canStartNewChat ? undefined : CHAT_LIMIT_NOTICE}
          onClick={reopen}
        >
          Reopen chat
        </ChatFooterButton>
      }
    />
  );
}
