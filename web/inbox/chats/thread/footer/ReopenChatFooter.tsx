/*
 * Offers to resume an archived chat, with a different text for sample chats. The chat limit
 * supplies the button's disabled state and tooltip.
 */
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useChatLimit } from "../../actions/use-assign-chat";
import { useResumeChat } from "../../actions/use-resume-chat";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

interface ReopenChatFooterProps {
  /**
   * Narrowed to three fields, so a caller needs no full summary, and resumeChat must manage with
   * these as well.
   */
  chat: Pick<ChatSummary, "id" | "access" | "properties">;
  buttonLabel?: string;
}

/** The footer of a closed chat that can be reopened. */
export function ReopenChatFooter({ chat, buttonLabel = "Reopen chat" }: ReopenChatFooterProps) {
  const limit = useChatLimit();
  const { resumeChat, isLoading } = useResumeChat();
  return (
    <ChatFooterBar
      text={isSampleChat(chat) ? "The example chat has been archived." : "Archived chat"}
      buttons={
        <ChatFooterButton {...limit} loading={isLoading} onClick={() => resumeChat(chat)}>
          {buttonLabel}
        </ChatFooterButton>
      }
    />
  );
}
