/*
 * Renders both sides of a merge: on the primary ticket, a line with links to the tickets merged
 * into it, and on a merged ticket, a message with a link to its parent. Both build their links
 * with useTicketAction, whose argument tells the navigation which side the user came from.
 */
import { SystemMessage } from "@/conversation/SystemMessage";
import { longDateTimeLabel } from "@/foundation/format/date.dynamic-format";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { ArrowsMerge } from "@/icons/lib/ArrowsMerge";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { useTicketNavigation } from "../../navigation/use-ticket-navigation";
import { type EventContext, getAuthorName } from "./event-names";
import { getEventTitles } from "./event-titles";
import { TicketSystemLine } from "./TicketSystemLine";

function useTicketAction(viewSource: string) {
  const { navigateToTicketDetails } = useTicketNavigation();
  return ({ ID, shortID }: { ID: string; shortID: string }) => ({
    label: shortID,
    callback: () => navigateToTicketDetails(ID, { viewSource }),
  });
}

interface ChildTicketsSystemLineProps {
  event: Extract<TicketEvent, { type: "childTickets" }>;
  context: EventContext;
}

export function ChildTicketsSystemLine({ event, context }: ChildTicketsSystemLineProps) {
  const toAction = useTicketAction("merge_link_master");
  // This event type describes one change, so there is at most one title. There is none if the old
  // and new lists hold the same IDs.
  const [title] = getEventTitles(event, context);
  // If the last child was removed there is a title, but no ticket to link to, so the line is left
  // out.
  if (!title || event.childTickets.new.length === 0) return null;
  return (
    <TicketSystemLine event={event} icon={ArrowsMerge} actions={event.childTickets.new.map(toAction)}>
      {title}
    </TicketSystemLine>
  );
}

/** Ends the thread of a ticket that was merged into another. */
export function MergedIntoSystemMessage({ context }: { context: EventContext }) {
  const toAction = useTicketAction("merge_link_subticket");
  const { parentTicket, events, updatedAt } = context.ticket;
  // The return comes after the hook, since React needs the same hooks on each render.
  if (!parentTicket) return null;
  // Merging closes the ticket, and nothing can change its status afterwards.
  const merge = events?.findLast((event) => event.type === "status" && event.status.new === TicketStatus.Closed);
  // Without a closing event the ticket's last update stands in for the date, and the message names
  // no author.
  const date = merge?.date ?? updatedAt;
  return (
    <SystemMessage
      icon={ArrowsMerge}
      timestamp={formatDate(date, DateFormat.TimeOnlyShort)}
      timestampWithSeconds={longDateTimeLabel(date)}
      actions={[toAction(parentTicket)]}
    >
      Merged into primary ticket{merge && ` by ${getAuthorName(merge.author, context)}`}
    </SystemMessage>
  );
}
