import { MessageBubble, type MessageBubbleKind } from "@/conversation/MessageBubble";
import { Loader } from "@/design-system/loader/Loader";
import type { TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { isRequester } from "../events/event-names";
import { MessageAuthorGroup, type MessageProps } from "./MessageAuthorGroup";
import { MessageEventFooter } from "./MessageEventFooter";
import { OriginalMessageFrame } from "./OriginalMessageFrame";
import styles from "./TicketMessage.module.css";
import { TicketMessageActions } from "./TicketMessageActions";
import { TicketMessageAttachments } from "./TicketMessageAttachments";
import { TicketMessageBody, useMessageContent } from "./TicketMessageBody";
import { useOriginalMessage } from "./use-original-message";

function getBubbleKind({ author, message }: TicketMessageEvent): MessageBubbleKind {
  if (message.isPrivate) return "internal";
  if (author.type === "client") return "user";
  return author.type === "agent" ? "agent" : "bot";
}

/** An e-mail, a reply or an internal note. */
export function TicketMessage(props: MessageProps<TicketMessageEvent>) {
  const { event, context } = props;
  const { author, message } = event;
  const { attachments = [] } = message;
  const { ticket } = context;
  const isRequesterMessage = isRequester(author, context);
  const content = useMessageContent(event, ticket.events);
  const original = useOriginalMessage({
    ticketId: ticket.ID,
    eventId: event.ID,
    eventDate: event.date,
    detailedSource: ticket.source.detailedSource,
    isRequesterMessage,
  });
  const { isShowingOriginal, isIframeLoaded, originalMessageData } = original;
  return (
    <MessageAuthorGroup {...props}>
      <MessageBubble
        kind={getBubbleKind(event)}
        disableHover
        fullWidth={isShowingOriginal}
        actions={
          <TicketMessageActions
            message={content.text}
            authorType={author.type}
            customerEmail={isRequesterMessage ? ticket.requester.email : author.ID}
            customerId={isRequesterMessage ? ticket.source.customerID : undefined}
            isShowingOriginal={isShowingOriginal}
            onToggleOriginal={original.canShowOriginalMessage ? original.toggleOriginal : undefined}
          />
        }
        footer={
          <MessageEventFooter timestamp={event.date} status={event.deliveryStatus} isInternalNote={message.isPrivate} />
        }
      >
        {/* The body stays until the original can take its place, so that the thread doesn't jump. */}
        {!(isShowingOriginal && isIframeLoaded) && <TicketMessageBody {...content} />}
        {isShowingOriginal && (
          <div className={styles.original} aria-busy={!isIframeLoaded}>
            {originalMessageData && (
              <OriginalMessageFrame html={originalMessageData.html} onLoad={original.onIframeLoad} />
            )}
            {!isIframeLoaded && <Loader size="md" className={styles.loader} />}
          </div>
        )}
        {attachments.length > 0 && (
          <TicketMessageAttachments
            ticketID={ticket.ID}
            eventID={event.ID}
            attachments={attachments}
            isEmptyMessage={content.isEmpty}
          />
        )}
      </MessageBubble>
    </MessageAuthorGroup>
  );
}
