/*
 * Offers a jump to the newest messages while the feed is scrolled up. It counts the events that
 * the current agent hasn't seen, using the agent's own read position from the chat summary, and
 * hides itself when there is nothing to count or the chat's type or view doesn't call for it.
 */
import { Button } from "@/design-system/button/Button";
import { countOf } from "@/foundation/format/numbers";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useViewParam } from "../use-view-param";
import styles from "./NewMessagesButton.module.css";
import { countUnseenEvents, shouldCountUnreadMessages } from "./unseen-events";

/** More than that many new messages are never counted. */
const COUNTED_EVENTS = 99;

interface NewMessagesButtonProps {
  chatId: string;
  threadId: string;
  isAtBottom?: boolean;
}

/** Shows the number of new messages while the agent is scrolled up, and scrolls to them. */
export function NewMessagesButton({ chatId, threadId, isAtBottom = false }: NewMessagesButtonProps) {
  const { data: summary } = chatSummaryQuery.useQuery(chatId);
  const { viewType } = useViewParam();
  // The limit bounds the work as well as the number: in a longer thread, older events aren't
  // looked at.
  const events = useThreadEvents(chatId, threadId, COUNTED_EVENTS);
  // These exits come after the last hook, so that scrolling doesn't change which hooks run.
  if (isAtBottom || !summary || viewType === ChatViewType.AiAgentActive) return null;

  const agentId = getCurrentAgentEmail() ?? "";
  const seenUpTo = summary.users.find((user) => user.id === agentId)?.events_seen_up_to;
  // No read position exists if the agent isn't among the chat's users or has none recorded.
  // Everything would then count as new, so the button stays hidden.
  const isNewChat = seenUpTo === undefined;
  const count = countUnseenEvents(events, agentId, seenUpTo);
  if (count === 0 || isNewChat || !shouldCountUnreadMessages(getChatType(summary))) return null;
  return (
    <Button
      kind="primary"
      size="xs"
      className={styles.button}
      icon={ArrowDownward}
      onClick={() => useInboxChatsStore.getState().getFeedScroll(chatId)?.scrollToBottom()}
    >
      {countOf(count, "new message")}
    </Button>
  );
}
