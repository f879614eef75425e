import { MessageBubble } from "@/conversation/MessageBubble";
import { SummaryList } from "@/conversation/summary/SummaryList";
import { splitSummaryText } from "@/conversation/summary/summary-bullets";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { AiSummary } from "@/icons/lib/AiSummary";
import { Repeat } from "@/icons/lib/Repeat";
import { Smiles } from "@/icons/lib/Smiles";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { getEventSummaryActions } from "../events/event-titles";
import { MessageAuthorGroup, type MessageProps } from "./MessageAuthorGroup";
import { MessageEventFooter } from "./MessageEventFooter";
import styles from "./TicketMessage.module.css";
import { TicketMessageActions } from "./TicketMessageActions";

function BubbleHeading({ icon, children }: { icon: IconComponent; children: string }) {
  return (
    <div className={styles.heading}>
      <Icon source={icon} size="small" />
      <Text bold>{children}</Text>
    </div>
  );
}

export function SummaryMessage(props: MessageProps<Extract<TicketEvent, { type: "summary" }>>) {
  const { summary, author, date } = props.event;
  const bullets = splitSummaryText(summary.text);
  return (
    <MessageAuthorGroup {...props}>
      <MessageBubble
        kind="internal"
        disableHover
        actions={<TicketMessageActions message={summary.text} authorType={author.type} />}
        footer={<MessageEventFooter timestamp={date} isSummary />}
      >
        <BubbleHeading icon={AiSummary}>Summary</BubbleHeading>
        {bullets.length > 0 ? (
          <SummaryList bullets={bullets} />
        ) : (
          <span className={styles["empty-message-placeholder"]}>There was nothing to summarize.</span>
        )}
      </MessageBubble>
    </MessageAuthorGroup>
  );
}

/** A follow-up or a rating request. The service writes them from templates, so the event has no text. */
export function AutomaticMessage(props: MessageProps) {
  const { event, context } = props;
  const isFollowUp = event.type === "followUpSent";
  return (
    <MessageAuthorGroup {...props}>
      <MessageBubble kind="agent" disableHover footer={<MessageEventFooter timestamp={event.date} />}>
        <BubbleHeading icon={isFollowUp ? Repeat : Smiles}>{isFollowUp ? "Follow-up" : "Rating request"}</BubbleHeading>
        {getEventSummaryActions(event, context).flatMap(({ detailLines }) => detailLines)}.
      </MessageBubble>
    </MessageAuthorGroup>
  );
}
