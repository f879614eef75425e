/*
 * Shows who is waiting in the queue and since when, with a button that picks the chat. The button
 * is blocked both by the agent's chat limit, whose tooltip explains it, and by an assignment that
 * is still running.
 */
import { RelativeTimeText } from "@/conversation/text/RelativeTimeText";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useAssignChat, useChatLimit } from "../../actions/use-assign-chat";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/** For a customer who waits in the queue. */
export function QueuedChatFooter({ chat }: { chat: ChatSummary }) {
  const limit = useChatLimit();
  const { isLoading, pickFromQueue } = useAssignChat();
  // Without a queue entry there is no time to show, and the text is just the name.
  const queuedAt = chat.last_thread_summary.queue?.queued_at;
  return (
    <ChatFooterBar
      text={
        <>
          <span>{getCustomerName(chat)} is waiting</span>
          {queuedAt && (
            <RelativeTimeText from={queuedAt} size="md" textProps={{ customColor: "var(--content-basic-secondary)" }} />
          )}
        </>
      }
      buttons={
        <ChatFooterButton
          kind="primary"
          disabled={isLoading || limit.disabled}
          tooltipContent={limit.tooltipContent}
          onClick={() => pickFromQueue(chat.id)}
        >
          {isLoading ? "Starting..." : "Pick from queue"}
        </ChatFooterButton>
      }
    />
  );
}
