import { memo, useCallback, useState } from "react";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { useTicketCustomer } from "@/customer-details/hover-card/use-ticket-customer";
import { ReuseUntouched } from "@/foundation/react/ReuseUntouched";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import { useIsLeft } from "@/stores/message-boxes";
import { useTicketEditBlockedMessage } from "../properties/use-can-edit-ticket-state";
import { ReplyBoxSlot } from "../reply/layout/ReplyBoxSlot";
import { TicketComposerLayoutProvider, useTicketComposerLayout } from "../reply/layout/TicketComposerLayoutProvider";
import { collapseSuggestionPanel } from "../reply/suggestions/ticket-reply-suggestions";
import { TicketReplyBox } from "../reply/TicketReplyBox";
import { TicketFooter } from "./footer/TicketFooter";
import { TicketFooterState, useTicketFooterState } from "./footer/use-ticket-footer-state";
import { TicketFeedHeader } from "./header/TicketFeedHeader";
import styles from "./TicketFeed.module.css";
import { TicketThread } from "./TicketThread";

/**
 * Throws if only a list's copy of the ticket could be read: with few messages or none, it would pass for the whole
 * conversation. One that has been on screen stays there.
 */
function useWholeTicket(id: string) {
  const { data: ticket, error } = useSuspenseTicket(id, { subscribeToRtmUpdates: true });
  const [shownId, setShownId] = useState<string>();
  if (ticket.fullTicket && shownId !== ticket.ID) setShownId(ticket.ID);
  else if (error && shownId !== ticket.ID) throw error;
  return { ticketID: ticket.ID, isWhole: ticket.fullTicket === true || shownId === ticket.ID };
}

/** The conversation column of a ticket. `ticketID` is the full or the short ID. */
export const TicketFeed = memo(function TicketFeed({ ticketID }: { ticketID: string }) {
  const ticket = useWholeTicket(ticketID);
  return (
    <TicketComposerLayoutProvider>
      <FeedColumn {...ticket} />
    </TicketComposerLayoutProvider>
  );
});

/**
 * Renders whenever the composer changes its height, which is why its parts are memoized. Their keys keep scroll
 * position, open dialogs and late responses from reaching another ticket.
 */
function FeedColumn({ ticketID, isWhole }: { ticketID: string; isWhole: boolean }) {
  const { ticketFeedRef, ticketFeedHeaderRef, ticketFeedFooterRef } = useTicketComposerLayout();
  const isLeft = useIsLeft(ticketID);
  const [sent, setSent] = useState<{ ticketID: string }>();
  if (sent && sent.ticketID !== ticketID) setSent(undefined);
  return (
    <div ref={ticketFeedRef} className={styles.feed}>
      <div ref={ticketFeedHeaderRef}>
        <ReuseUntouched owner={ticketID}>
          <TicketFeedHeader ticketID={ticketID} />
        </ReuseUntouched>
      </div>
      {isWhole && !isLeft ? (
        <TicketThread
          key={ticketID}
          ticketID={ticketID}
          scrollTrigger={sent}
          onPointerEnter={collapseSuggestionPanel}
        />
      ) : (
        <ChatFeedSkeleton />
      )}
      {!isLeft && <ReplyArea ticketID={ticketID} onSent={setSent} />}
      <div ref={ticketFeedFooterRef}>
        <TicketFooter key={ticketID} ticketID={ticketID} />
      </div>
    </div>
  );
}

interface ReplyAreaProps {
  ticketID: string;
  onSent: (sent: { ticketID: string }) => void;
}

const ReplyArea = memo(function ReplyArea({ ticketID, onSent }: ReplyAreaProps) {
  const { customer } = useTicketCustomer(useSuspenseTicket(ticketID).data);
  const canWrite = useTicketFooterState(ticketID) === TicketFooterState.Tickets;
  // Viewers and members of other teams may leave notes, but not write to the customer. Read in the same render: the box
  // of a ticket that has just been archived must go, not make a note of its reply.
  const blockedMessage = useTicketEditBlockedMessage(ticketID);
  const reportSent = useCallback(() => onSent({ ticketID }), [onSent, ticketID]);
  if (!canWrite) return null;
  return (
    <ReplyBoxSlot>
      <TicketReplyBox
        ticketID={ticketID}
        customerEmail={customer.email}
        forceNoteMode={blockedMessage !== ""}
        editorModeTooltipText={blockedMessage || undefined}
        onSent={reportSent}
      />
    </ReplyBoxSlot>
  );
});
