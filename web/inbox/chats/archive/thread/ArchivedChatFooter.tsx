/*
 * Draws the foot of an archived chat: a strip with the end time, and below it a bar with what can
 * be done next. The bar is picked by precedence: a channel block, then a ban, then the absence of
 * an active chat, and at last the type of the active chat. Going to that chat or supervising it
 * uses the active chat's ids, not the archived thread's.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { type ArchivedChat, type ChatSummary, ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { getThreadEnd } from "@/services/agent-chat/threads/chat-events";
import { useTrackChatSupervise, useTrackGoToChat } from "@/services/analytics/chats/chat-action-tracking";
import { useChannelBlock } from "@/services/channels/channel-blocks";
import { useSupervisingActions } from "../../actions/use-supervising-actions";
import { BannedCustomerFooter } from "../../thread/footer/BannedCustomerFooter";
import { BlockedCustomerFooter } from "../../thread/footer/BlockedCustomerFooter";
import { ChatFooterBar, ChatFooterButton } from "../../thread/footer/ChatFooterBar";
import { QueuedChatFooter } from "../../thread/footer/QueuedChatFooter";
import { ReopenChatFooter } from "../../thread/footer/ReopenChatFooter";
import { UnassignedChatFooter } from "../../thread/footer/UnassignedChatFooter";
import styles from "./ArchivedChatFooter.module.css";
import { useArchivedCustomer } from "./archived-chat-users";
import { useCustomerActiveChat } from "./use-customer-active-chat";

const PLACEMENT = "chat_action_footer";

function GoToChatFooter({ chat, view, text }: { chat: ChatSummary; view: ChatViewType; text: string }) {
  const navigate = useNavigate();
  const trackGoToChat = useTrackGoToChat(chat.id);
  function goToChat(): void {
    trackGoToChat({ placement: PLACEMENT });
    // The path takes a thread too, so the active chat opens at its last one.
    void navigate(getChatPath(view, chat.id, chat.last_thread_summary.id));
  }
  return (
    <ChatFooterBar
      text={text}
      buttons={
        <Button kind="primary" size="sm" onClick={goToChat}>
          Go to chat
        </Button>
      }
    />
  );
}

const ACTIVE_CHAT = "There is an active chat with this customer";

function SuperviseActiveChatFooter({ chat }: { chat: ChatSummary }) {
  const { startSupervising, isLoading } = useSupervisingActions(chat.id, chat.last_thread_summary.id);
  const trackSupervise = useTrackChatSupervise(chat.id);
  async function supervise(): Promise<void> {
    // Tracked before the attempt, so a click counts even if supervising then fails.
    trackSupervise({ placement: PLACEMENT });
    // The toast waits for the result, and a falsy one gives no success message.
    if (await startSupervising()) showToast({ kind: "success", content: "Moved to Supervised" });
  }
  return (
    <ChatFooterBar
      text={ACTIVE_CHAT}
      buttons={
        <ChatFooterButton loading={isLoading} onClick={supervise}>
          Supervise
        </ChatFooterButton>
      }
    />
  );
}

/** What the agent can do now: reopen the chat, or join the one that its customer has going on. */
function ArchivedChatActions({ chat }: { chat: ArchivedChat }) {
  // The three hooks run before the first return, since React needs them in the same order at each
  // render. `customer` may be missing, so its id is optional.
  const { customer, isBanned } = useArchivedCustomer(chat);
  const active = useCustomerActiveChat(customer?.id);
  const { target, isBlocked } = useChannelBlock(chat);
  // Checked before the active chat, so a blocked or banned customer gets the footer about that
  // even with a chat going on.
  if (target && isBlocked) return <BlockedCustomerFooter target={target} customerName={customer?.name} />;
  if (customer && isBanned) return <BannedCustomerFooter customer={customer} />;
  // Reopening needs a customer; without one the bar is plain text with no button.
  if (!active)
    return customer ? <ReopenChatFooter chat={chat} buttonLabel="Reopen" /> : <ChatFooterBar text="Archived chat" />;

  switch (active.chatType) {
    case ChatType.My:
      return <GoToChatFooter chat={active.chat} view={ChatViewType.My} text="You're chatting with this customer" />;
    case ChatType.Queued:
      return <QueuedChatFooter chat={active.chat} />;
    case ChatType.Unassigned:
      return <UnassignedChatFooter chat={active.chat} />;
    case ChatType.Supervised:
      return (
        <GoToChatFooter chat={active.chat} view={ChatViewType.Supervised} text="Supervised - you're supervising chat" />
      );
    // It can't be supervised, only taken over, which its own list offers.
    case ChatType.AiAgent:
      return <GoToChatFooter chat={active.chat} view={ChatViewType.AiAgentActive} text={ACTIVE_CHAT} />;
    // Types not named above end here, so a new one gets Supervise until it has a case of its own.
    default:
      return <SuperviseActiveChatFooter chat={active.chat} />;
  }
}

export function ArchivedChatFooter({ chat }: { chat: ArchivedChat }) {
  const { properties, events = [], created_at: createdAt } = chat.thread;
  // An offline message gets neither strip nor bar. A missing property isn't `true`, so the footer
  // stays.
  if (properties?.routing?.offline_message === true) return null;
  // Without an end in the events, the strip falls back to the thread's creation. `Date.parse`
  // gives milliseconds: "2026-01-01T10:00:00Z" becomes 1767261600000.
  const endedAt = Date.parse(getThreadEnd(events) ?? createdAt);
  return (
    <>
      {/* The bar may be about the customer's active chat, so the strip says that this one is over. */}
      <Text as="div" size="xs" className={styles.strip}>
        This conversation ended on {formatDate(endedAt, DateFormat.DateMediumTimeShort)}
      </Text>
      <ArchivedChatActions chat={chat} />
    </>
  );
}
