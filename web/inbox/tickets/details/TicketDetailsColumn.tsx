import { lazy, memo, useMemo } from "react";
import { useValueAfterPaint } from "@/foundation/react/use-value-after-paint";
import { InboxDetailsColumn } from "../../narrow/InboxDetailsColumn";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";

const TicketDetailsCards = lazy(async () => ({ default: (await import("./TicketDetailsCards")).TicketDetailsCards }));

/** The details column beside a ticket; a skeleton while none is open yet. Needs a `DetailsPanelNarrowGate`. */
export const TicketDetailsColumn = memo(({ ticketId }: { ticketId?: string }) => {
  // When the agent switches tickets, the messages are painted first.
  const { id } = useValueAfterPaint(useMemo(() => ({ id: ticketId }), [ticketId]));
  const panel = useMemo(() => (id ? <TicketDetailsCards ticketId={id} /> : <DetailsSkeleton />), [id]);
  return <InboxDetailsColumn>{panel}</InboxDetailsColumn>;
});
