/*
 * Explains, in place of the composer, why the agent can't write in a chat, and adds the waiting
 * time for a queued one. The text is derived from the chat's type first, then from group access,
 * then from whether the chat is live. A null text removes the whole footer.
 */
import { Text } from "@/design-system/text/Text";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getChatType, isRoutingPinnedAndContinuous } from "@/services/agent-chat/chat-type";
import { isAssignee } from "@/services/agent-chat/chat-users";
import { getCustomerName, hasUserAccessToCurrentChatGroup, isLive } from "../chat-state";
import { useNow } from "../feed/use-now";
import { isSampleChat } from "../sample-chat";
import { useUserGroupIds } from "../use-user-group-ids";
import styles from "./ChatThreadFooter.module.css";

/** Why the agent can't write in the chat; nothing where the chat speaks for itself. */
function getFooterText(chat: ChatSummary, agentTeamIds: readonly string[]): string | null {
  // The order matters: the types that settle the answer alone come first, so the lines below them
  // deal with the remaining types only.
  const type = getChatType(chat);
  if (type === ChatType.Unassigned) return "Unassigned chat";
  if (type === ChatType.Queued) return `${getCustomerName(chat)} is waiting`;
  if (type === ChatType.Supervised) return null;
  if (type === ChatType.Other && !hasUserAccessToCurrentChatGroup(chat, agentTeamIds)) return null;
  if (!isLive(chat)) {
    // A closed chat gets a text only if its routing is pinned and continuous; others end in null.
    if (!isRoutingPinnedAndContinuous(chat.last_thread_summary.properties)) return null;
    return isSampleChat(chat) ? "The example chat has been archived." : "Archived chat";
  }
  // An empty name falls back to the id, which is why this uses || and not ??. Without an assignee
  // there is no text.
  const assignee = chat.users.find(isAssignee);
  return assignee ? `${assignee.name || assignee.id} is chatting with ${getCustomerName(chat)}` : null;
}

/** Stands in the composer's place. */
export function ChatThreadFooter({ chat }: { chat: ChatSummary }) {
  const agentTeamIds = useUserGroupIds();
  const text = getFooterText(chat, agentTeamIds);
  if (!text) return null;
  const queuedAt = getChatType(chat) === ChatType.Queued ? chat.last_thread_summary.queue?.queued_at : undefined;
  return (
    <footer className={styles.footer} data-testid="chat-footer">
      <Text>{text}</Text>
      {queuedAt && <WaitingTime since={queuedAt} />}
    </footer>
  );
}

/**
 * A component of its own, so the clock hook runs only while there is a queue time to show.
 */
function WaitingTime({ since }: { since: string }) {
  const time = useNow(() => formatRelativeTime(since, { short: true }));
  return <Text customColor="var(--content-basic-secondary)">{time}</Text>;
}
