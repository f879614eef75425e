import { MessageBubble } from "@/conversation/MessageBubble";
import { Button } from "@/design-system/button/Button";
import type { RichMessageEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { TimeTooltip } from "../messages/EventTime";
import { MessageText } from "../messages/MessageText";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import styles from "./QuickReplies.module.css";

/** A question with the answers that the customer could choose from. */
export function QuickReplies(props: EventRendererProps<RichMessageEvent>) {
  const { event } = props;
  const slots = useBubbleSlots(props);
  const { title = "", buttons = [] } = event.elements[0] ?? {};
  const replies = buttons.length > 0 && (
    <div className={styles.replies}>
      {buttons.map((button) => (
        <Button key={button.postback_id ?? button.text} kind="secondary" size="sm" disabled>
          {button.text}
        </Button>
      ))}
    </div>
  );
  if (!title) return replies && <TimeTooltip event={event}>{replies}</TimeTooltip>;
  return (
    <>
      <MessageBubble {...slots}>
        <MessageText text={title} formatting={event.properties?.chats?.formatting} />
      </MessageBubble>
      {replies}
    </>
  );
}
