/*
 * Turns a ticket message that came from a chat into a card. It reads the thread first and then the
 * chat, and chooses between an example card, an ordinary card, a skeleton and a notice. The notice
 * offers another try after a passing failure. After a lasting one it gives the reason and shows
 * the message itself below.
 */
import { useState } from "react";
import { FeedCard } from "@/conversation/feed-card/FeedCard";
import { FeedCardContent } from "@/conversation/feed-card/FeedCardContent";
import { FeedCardText } from "@/conversation/feed-card/FeedCardText";
import { parseSummaryContent } from "@/conversation/summary/parse-summary";
import { SummaryList } from "@/conversation/summary/SummaryList";
import { getMessagePlainText } from "@/conversation/text/message-plain-text";
import { Button } from "@/design-system/button/Button";
import { MAX_PREVIEW_LENGTH } from "@/foundation/format/ease-layout";
import { ServiceError } from "@/foundation/http/service-error";
import { AgentChatApiErrorType } from "@/services/agent-chat/agent-chat-api.error";
import { chatQuery } from "@/services/agent-chat/chats/chat-records";
import { getSampleChatOwner } from "@/services/agent-chat/chats/sample-chat";
import { type ThreadRef, threadQuery } from "@/services/agent-chat/threads/threads";
import type { TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import type { MessageProps } from "../message/MessageAuthorGroup";
import { TicketMessage } from "../message/TicketMessage";
import { useTranscriptEvents } from "./ChatTranscript";
import { ExampleChatCard } from "./ExampleChatCard";
import styles from "./LinkedChat.module.css";
import { LinkedChatCard, type LinkedChatSource, LinkedChatTimestamp } from "./LinkedChatCard";
import { CHAT_AVATAR, LinkedChatSkeleton } from "./LinkedChatSkeleton";

const NO_ACCESS = "You don't have access to this chat.";
/**
 * An error type that isn't listed here has no reason and counts as passing, so it can be tried
 * again.
 */
const REASONS: Record<string, string> = {
  [AgentChatApiErrorType.NotFound]: "This chat no longer exists.",
  [AgentChatApiErrorType.Authorization]: NO_ACCESS,
  [AgentChatApiErrorType.MissingAccess]: NO_ACCESS,
};

type LinkedChatProps = ThreadRef & MessageProps<TicketMessageEvent>;

/** A ticket message that came from a chat, shown as a card of that chat, and as itself if that is gone or forbidden. */
export function LinkedChat({ chatId, threadId, ...message }: LinkedChatProps) {
  const { event } = message;
  const { data: thread, error, refetch, isFetching } = threadQuery.useQuery({ chatId, threadId });
  // The thread's response brings the chat along.
  const { data: chat, error: chatError } = chatQuery.useQuery(chatId, { enabled: thread !== undefined });
  // Keeps the last lasting reason while the queries run again and their errors are cleared.
  const [refusal, setRefusal] = useState<string>();
  const owner = chat && getSampleChatOwner(chat);
  // Data comes before errors: if a later read fails while both records are still held, the card
  // stays.
  if (chat && thread) {
    const card = { event, chat, thread };
    return owner ? <ExampleChatCard {...card} owner={owner} /> : <OrdinaryLinkedChatCard {...card} />;
  }
  const failure = error ?? chatError;
  // A chat that was refused is read again with each return to the window. What the agent reads stays meanwhile.
  const reason = (failure instanceof ServiceError && REASONS[failure.errorType]) || refusal;
  // Sets state during render, which ends as soon as the two are equal. After a NotFound error the
  // reason is "This chat no longer exists." and the refusal is undefined, so it is stored and the
  // next render passes. When a new read clears the error, the reason falls back on the stored one.
  if (reason !== refusal) setRefusal(reason);
  // Without a reason, the skeleton covers the first load and also a repeated read of the thread.
  // With one, the notice stays and doesn't flicker.
  if (!reason && (!failure || isFetching)) return <LinkedChatSkeleton />;
  // Trying again reads the thread and invalidates the chat, because either may have failed. After
  // a passing failure the message isn't shown, as the card may still come.
  return (
    <>
      <FeedCard avatar={CHAT_AVATAR} disableHover>
        <FeedCardContent
          title={{ text: "Chat linked" }}
          timestamp={<LinkedChatTimestamp timestamp={event.date} />}
          footerAction={
            !reason && (
              <Button kind="link" size="2xs" onClick={() => Promise.all([refetch(), chatQuery.invalidate(chatId)])}>
                Try again
              </Button>
            )
          }
        >
          <FeedCardText>{reason ?? "Couldn't load the chat."}</FeedCardText>
        </FeedCardContent>
      </FeedCard>
      {reason && <TicketMessage {...message} />}
    </>
  );
}

function OrdinaryLinkedChatCard(card: LinkedChatSource) {
  const { chat, thread } = card;
  const events = useTranscriptEvents({ chatId: chat.id, threadId: thread.id });
  // Without a summary marked "ok", or if it can't be parsed into bullets, the card shows the last
  // message instead.
  const bullets = thread.summary?.status === "ok" ? parseSummaryContent(thread.summary)?.bullets : undefined;
  // Searches the filtered events, so a message visible to agents only can't become the preview.
  // The text is trimmed before it is cut to length, so leading blanks don't use up the limit. No
  // message, or one without text, gives "No messages".
  const lastMessage = events.findLast((event) => event.type === "message");
  return (
    <LinkedChatCard
      {...card}
      target={{ chatId: chat.id, threadId: thread.id, isActive: thread.active }}
      fitContent={bullets !== undefined}
      transcriptEvents={events}
    >
      {bullets ? (
        <SummaryList bullets={bullets} />
      ) : (
        <FeedCardText className={styles["chat-card__message"]}>
          {(lastMessage && getMessagePlainText(lastMessage).trim().slice(0, MAX_PREVIEW_LENGTH)) || "No messages"}
        </FeedCardText>
      )}
    </LinkedChatCard>
  );
}
