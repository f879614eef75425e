/*
 * Shows one message of a ticket with its actions, footer and attachments, and lets the agent swap
 * the requester's e-mail for its original. A single state goes from hidden to loading to shown:
 * the menu starts and ends it, while the original's frame reports a load or a failure. The
 * prepared content is shared by the body, the copy button and the attachments.
 */
import { useState } from "react";
import { MessageBubble, type MessageBubbleKind } from "@/conversation/MessageBubble";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { isRequester } from "../events/event-names";
import { MessageAuthorGroup, type MessageProps } from "./MessageAuthorGroup";
import { MessageEventFooter } from "./MessageEventFooter";
import { hasOriginal, OriginalMessage } from "./OriginalMessage";
import { TicketMessageActions } from "./TicketMessageActions";
import { TicketMessageAttachments } from "./TicketMessageAttachments";
import { TicketMessageBody, useMessageContent } from "./TicketMessageBody";

/**
 * Privacy is checked first, so an agent's note is "internal" and not "agent". Rules and the system
 * end up as "bot".
 */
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
  const content = useMessageContent(event, context);
  // Other clients' messages have no original here, even on a ticket that came by e-mail.
  const canShowOriginal = isRequesterMessage && hasOriginal(ticket, event);
  // In "loading" the body and the original are both present; only "shown" removes the body. A
  // failure goes back to "hidden", so the next choice in the menu starts afresh.
  const [original, setOriginal] = useState<"hidden" | "loading" | "shown">("hidden");
  // Also true while loading, so the menu already offers "Hide original", which then cancels the
  // wait. The state has no effect once the original is no longer available.
  const isShowingOriginal = canShowOriginal && original !== "hidden";

  function handleOriginalLoad(): void {
    // A frame can report more than one load. Only the first after each opening is counted.
    if (original !== "shown") track().ticketShowOriginal();
    setOriginal("shown");
  }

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
            onToggleOriginal={canShowOriginal ? () => setOriginal(isShowingOriginal ? "hidden" : "loading") : undefined}
          />
        }
        footer={
          <MessageEventFooter timestamp={event.date} status={event.deliveryStatus} isInternalNote={message.isPrivate} />
        }
      >
        {/* The body stays until the original can take its place, so that the thread doesn't jump. */}
        {!(isShowingOriginal && original === "shown") && <TicketMessageBody {...content} />}
        {isShowingOriginal && (
          <OriginalMessage
            ticketID={ticket.ID}
            eventId={event.ID}
            isLoaded={original === "shown"}
            onLoad={handleOriginalLoad}
            onFail={() => setOriginal("hidden")}
          />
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
