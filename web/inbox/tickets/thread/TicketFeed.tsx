import { memo, useReducer } from "react";
import { useTicketCustomer } from "@/customer-details/hover-card/use-ticket-customer";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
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

/** The conversation column of a ticket. `ticketID` is the full or the short ID. */
export const TicketFeed = memo(function TicketFeed({ ticketID }: { ticketID: string }) {
  const { ID } = useSuspenseTicket(ticketID, { subscribeToRtmUpdates: true }).data;
  // The key keeps scroll position, open dialogs and late responses from reaching another ticket.
  return (
    <TicketComposerLayoutProvider key={ID}>
      <FeedColumn ticketID={ID} />
    </TicketComposerLayoutProvider>
  );
});

/** Renders whenever the composer changes its height, which is why its parts are memoized. */
function FeedColumn({ ticketID }: { ticketID: string }) {
  const { ticketFeedRef, ticketFeedHeaderRef, ticketFeedFooterRef } = useTicketComposerLayout();
  const canWrite = useTicketFooterState(ticketID) === TicketFooterState.Tickets;
  const [sentCount, countSent] = useReducer((count: number) => count + 1, 0);
  return (
    <div ref={ticketFeedRef} className={styles.feed}>
      <div ref={ticketFeedHeaderRef}>
        <TicketFeedHeader ticketID={ticketID} />
      </div>
      <TicketThread ticketID={ticketID} scrollTrigger={sentCount} onPointerEnter={collapseSuggestionPanel} />
      {canWrite && (
        <ReplyBoxSlot>
          <ReplyArea ticketID={ticketID} onSent={countSent} />
        </ReplyBoxSlot>
      )}
      <div ref={ticketFeedFooterRef}>
        <TicketFooter ticketID={ticketID} />
      </div>
    </div>
  );
}

const ReplyArea = memo(function ReplyArea({ ticketID, onSent }: { ticketID: string; onSent: () => void }) {
  const { customer } = useTicketCustomer(useSuspenseTicket(ticketID).data);
  // Viewers and members of other teams may leave notes, but not write to the customer.
  const blockedMessage = useTicketEditBlockedMessage(ticketID);
  return (
    <TicketReplyBox
      ticketID={ticketID}
      customerEmail={customer.email}
      forceNoteMode={blockedMessage !== ""}
      editorModeTooltipText={blockedMessage || undefined}
      onSent={onSent}
    />
  );
});
