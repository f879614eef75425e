import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { MessageBubble } from "@/conversation/MessageBubble";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { useThreadContext } from "../thread-context";
import { EventTime } from "./EventTime";
import { MessageGroupFooter } from "./MessageGroupFooter";
import { MessageText } from "./MessageText";

export function MessageBubbleEvent({
  event,
  author,
  isLastEvent,
  isLastGroup,
  isSeen,
}: EventRendererProps<MessageEvent>) {
  const { highlightQuery } = useThreadContext();
  return (
    <MessageBubble
      kind={getBubbleKind(event, author)}
      tooltipContent={!isLastEvent && <EventTime event={event} />}
      tooltipDelay={TIME_TOOLTIP_DELAY}
      actions={<CopyMessageButton text={event.text} ariaLabel="Copy message to clipboard" />}
      footer={isLastEvent && <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} />}
    >
      <MessageText text={event.text} formatting={event.properties?.chats?.formatting} query={highlightQuery} />
    </MessageBubble>
  );
}
