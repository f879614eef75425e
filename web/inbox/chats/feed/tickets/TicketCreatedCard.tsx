/*
 * Shows a card for a ticket that was created from the chat. The event supplies the ticket's id and
 * the time, and a query supplies the rest. While that loads the card is a skeleton; afterwards it
 * is either a notice saying why the ticket can't be shown or the full card with its link, badges
 * and assignment. Opening the ticket and copying its link are both tracked.
 */
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { FeedCard } from "@/conversation/feed-card/FeedCard";
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { FeedCardContent } from "@/conversation/feed-card/FeedCardContent";
import { FeedCardSkeleton } from "@/conversation/feed-card/FeedCardSkeleton";
import { FeedCardText, FeedCardTime } from "@/conversation/feed-card/FeedCardText";
import { TicketAssignment, TicketBadges } from "@/conversation/ticket-preview/TicketFacts";
import { Button } from "@/design-system/button/Button";
import { ApiError } from "@/foundation/http/api-error";
import { buildTicketLink, getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import { parseJsonSafe } from "@/foundation/storage/json";
import { Tickets } from "@/icons/lib/Tickets";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { trackFeedCardClick } from "../feed-analytics";

/**
 * One element shared by the skeleton, the notice and the full card.
 */
const AVATAR = <FeedCardAvatar icon={Tickets} />;

const DELETED = "This ticket no longer exists.";
/**
 * These failures are shown without a retry button; other statuses have no entry and get one.
 */
const REASONS: Partial<Record<number, string>> = { 403: "You don't have access to this ticket.", 404: DELETED };

/** A ticket that was created from the chat, in its current state. */
export function TicketCreatedCard({ event }: { event: SystemEvent }) {
  const ticketID = parseJsonSafe<{ ticket_id?: string }>(event.details)?.ticket_id;
  // Hooks can't be called conditionally, so a missing id becomes an empty string and `enabled`
  // keeps the query off.
  const { data: ticket, error, isLoading, refetch } = useTicket(ticketID ?? "", { enabled: Boolean(ticketID) });
  const timestamp = <FeedCardTime time={event.created_at} />;
  if (isLoading) return <FeedCardSkeleton avatar={AVATAR} />;

  // Unreadable details or a missing id read as a deleted ticket. Otherwise 0 stands for having no
  // API error and matches no entry. A 404 gives `DELETED`, while a 500 gives undefined and so
  // leads to "Couldn't load the ticket." with a retry.
  const reason = ticketID ? REASONS[error instanceof ApiError ? error.status : 0] : DELETED;
  // A known reason wins even if ticket data is present, whereas after another error any data
  // present still gives the full card.
  if (reason || !ticket) {
    return (
      <FeedCard avatar={AVATAR} disableHover>
        <FeedCardContent
          title={{ text: "Ticket created" }}
          timestamp={timestamp}
          footerAction={
            !reason && (
              <Button kind="link" size="2xs" onClick={() => refetch()}>
                Try again
              </Button>
            )
          }
        >
          <FeedCardText>{reason ?? "Couldn't load the ticket."}</FeedCardText>
        </FeedCardContent>
      </FeedCard>
    );
  }
  // The ticket is present from here on. Its `shortID` is the number people see, while both links
  // are built from `ID`.
  return (
    <FeedCard
      avatar={AVATAR}
      actions={
        <CopyMessageButton
          text={buildTicketLink(ticket.ID)}
          ariaLabel="Copy ticket link"
          tooltip="Copy ticket link"
          onSuccess={() => trackFeedCardClick("copy_url", "ticket")}
        />
      }
    >
      <FeedCardContent
        title={{
          text: `Ticket created #${ticket.shortID}`,
          link: { path: getTicketDetailsPath(ticket.ID), onClick: () => trackFeedCardClick("view_details", "ticket") },
          adornment: <TicketBadges ticket={ticket} />,
        }}
        assignment={<TicketAssignment ticket={ticket} />}
        timestamp={timestamp}
      >
        <FeedCardText className="ticket-card__subject">{ticket.subject || "No subject"}</FeedCardText>
      </FeedCardContent>
    </FeedCard>
  );
}
