import { MessageBubble } from "@/conversation/MessageBubble";
import { Button } from "@/design-system/button/Button";
import type { RichMessageEvent } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { EventTime } from "../messages/EventTime";
import { MessageGroupFooter } from "../messages/MessageGroupFooter";
import { MessageText } from "../messages/MessageText";
import styles from "./QuickReplies.module.css";

/** A question with the answers that the customer could choose from. */
export function QuickReplies({
  event,
  author,
  isLastEvent,
  isLastGroup,
  isSeen,
}: EventRendererProps<RichMessageEvent>) {
  const { title = "", buttons = [] } = event.elements[0] ?? {};
  return (
    <>
      {title && (
        <MessageBubble
          kind={getBubbleKind(event, author)}
          tooltipContent={!isLastEvent && <EventTime event={event} />}
          tooltipDelay={TIME_TOOLTIP_DELAY}
          footer={isLastEvent && <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} />}
        >
          <MessageText text={title} formatting={event.properties?.chats?.formatting} />
        </MessageBubble>
      )}
      <div className={styles.replies}>
        {buttons.map((button) => (
          <Button key={button.postback_id ?? button.text} size="sm" disabled>
            {button.text}
          </Button>
        ))}
      </div>
    </>
  );
}
