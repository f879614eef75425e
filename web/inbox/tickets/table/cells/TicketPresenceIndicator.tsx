/*
 * Shows in a row which agents are viewing or typing in its ticket. A cheap check of the store
 * comes first, and the component that looks up the agents mounts only if that check finds someone.
 */
import { TypingIndicator } from "@/conversation/TypingIndicator";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { useTicketPresence } from "@/services/fernholt/tickets/use-ticket-presence";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { RowTooltip } from "../../list/row/RowTooltip";

function PresentAgents({ ticketID }: { ticketID: string }) {
  const { presenceAgents, hasPresence, hasTypingAgents } = useTicketPresence(ticketID);
  if (!hasPresence) return null;
  // Gives one phrase per agent, such as "Ana is typing, Ben is viewing". A single typing agent is
  // enough to replace the eye icon.
  const text = presenceAgents
    .map(({ agent, isTyping }) => `${agent.name} is ${isTyping ? "typing" : "viewing"}`)
    .join(", ");
  return (
    <RowTooltip text={text}>
      {hasTypingAgents ? (
        <TypingIndicator />
      ) : (
        <Icon source={VisibilityOn} size="small" color={DesignToken.ContentBasicDisabled} aria-label={text} />
      )}
    </RowTooltip>
  );
}

/** The other agents on a ticket. Most rows have none, and skip looking them up. */
export function TicketPresenceIndicator({ ticketID }: { ticketID: string }) {
  // The selector returns a boolean, so a second viewer joining the first does not render this
  // component again.
  const isOccupied = useInboxTicketsStore((state) =>
    Boolean(state.ticketViewers[ticketID]?.length || state.ticketTyping[ticketID]?.length),
  );
  return isOccupied && <PresentAgents ticketID={ticketID} />;
}
