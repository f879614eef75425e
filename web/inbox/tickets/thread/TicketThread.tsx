/*
 * Turns a ticket's events into the list of items in its conversation and keeps that list scrolled
 * sensibly. Events, the names they refer to and running executions go through
 * `prepareThreadItems`; `useVisibleItems` then holds back the start of a long thread for the first
 * paint. Scrolling works on the container through a shared ref and follows the events, not the
 * visible items.
 */
import { memo, useMemo, useRef } from "react";
import { MessageScroller } from "@/conversation/MessageScroller";
import { useTicketChatCustomer, useTicketCustomer } from "@/customer-details/hover-card/use-ticket-customer";
import { Divider } from "@/design-system/divider/Divider";
import { dateLabel } from "@/foundation/format/date.dynamic-format";
import { useHasPainted } from "@/foundation/react/use-value-after-paint";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketRules } from "@/services/fernholt/rules/rules.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import type { EventContext } from "./events/event-names";
import { MergedIntoSystemMessage } from "./events/merge-lines";
import { TicketEventItem } from "./events/TicketEventItem";
import { prepareThreadItems, type ThreadItem } from "./events/thread-items";
import styles from "./TicketThread.module.css";
import { TicketTypingBubble } from "./TicketTypingBubble";
import { useRunningExecutions } from "./use-running-executions";
import { useThreadScroll } from "./use-thread-scroll";

/**
 * One shared array, because a new `[]` as the default would differ on every render and defeat the
 * memo of the items.
 */
const NO_EVENTS: TicketEvent[] = [];

/** Enough to fill the screen. */
const FIRST_PAINT_MESSAGES = 8;

/** The end of a long thread, and the whole of it once that has been painted. */
function useVisibleItems(items: ThreadItem[]): ThreadItem[] {
  // Only messages count towards the limit. With eleven, `at(-9)` is the third, the newest one to
  // hide; with eight or fewer it is undefined and nothing is hidden.
  const newestHidden = items.filter(({ type }) => type === "message").at(-FIRST_PAINT_MESSAGES - 1);
  const isWhole = useHasPainted(!newestHidden);
  // Cuts right behind the newest hidden message, so other items between it and the first visible
  // message are shown as well.
  return isWhole || !newestHidden ? items : items.slice(items.indexOf(newestHidden) + 1);
}

function useEventContext(ticket: Ticket): EventContext {
  const { data: me } = fernholtAgentQuery.useQuery(ME);
  const agents = useFernholtAgents();
  const teams = ticketingTeams.useAll();
  const rules = ticketRules.useAll();
  const tags = ticketTags.useAll();
  // Keeps its identity while its parts do. A new object on every render would prepare all items
  // again.
  return useMemo(() => ({ ticket, me, agents, teams, rules, tags }), [ticket, me, agents, teams, rules, tags]);
}

function useCustomerAvatar(ticket: Ticket) {
  const { chatCustomer, isLoading } = useTicketChatCustomer(ticket);
  const { customer } = useTicketCustomer(ticket);
  // The chat's avatar wins, and the customer's stands in when it is null or undefined. The flag
  // tells the items that the chat's may still arrive.
  return { customerAvatarUrl: chatCustomer?.avatar ?? customer.avatar, isAwaitingChatAvatar: isLoading };
}

interface TicketThreadProps {
  ticketID: string;
  /** Each change to a truthy value scrolls the thread to its end. */
  scrollTrigger?: unknown;
  onPointerEnter?: () => void;
}

/** Everything that happened on a ticket, oldest first. */
export const TicketThread = memo(function TicketThread({ ticketID, scrollTrigger, onPointerEnter }: TicketThreadProps) {
  const { data: ticket } = useSuspenseTicket(ticketID);
  const { events = NO_EVENTS } = ticket;
  const context = useEventContext(ticket);
  const avatar = useCustomerAvatar(ticket);
  const runningExecutions = useRunningExecutions(ticket.ID);
  // Prepares the whole thread even when part of it is held back, since the cut is made on finished
  // items.
  const items = useMemo(
    () => prepareThreadItems(events, context, runningExecutions),
    [events, context, runningExecutions],
  );
  const visibleItems = useVisibleItems(items);
  const containerRef = useRef<HTMLDivElement>(null);
  // `me` may still be loading, in which case `myId` is undefined.
  const scrollToEnd = useThreadScroll(containerRef, { events, myId: context.me?.ID, runningExecutions, scrollTrigger });

  // Keys by item ID let React keep the painted items when the older ones are inserted before them.
  // The merge line and the typing bubble come after the items, at the end that the thread scrolls
  // to.
  return (
    <div className={styles["ticket-thread-wrapper"]} onPointerEnter={onPointerEnter}>
      <MessageScroller
        ref={containerRef}
        role="log"
        // The age of each message changes every minute.
        aria-relevant="additions"
        aria-label="Conversation"
        data-testid="ticket-thread-container"
      >
        <div className={styles["ticket-thread"]}>
          <Divider text={`Ticket ${ticket.shortID} ∙ ${dateLabel(ticket.createdAt)}`} />
          {visibleItems.map((item) => (
            <TicketEventItem key={item.ID} item={item} context={context} {...avatar} />
          ))}
          <MergedIntoSystemMessage context={context} />
          <TicketTypingBubble ticketID={ticket.ID} containerRef={containerRef} onScrollToEnd={() => scrollToEnd()} />
        </div>
      </MessageScroller>
    </div>
  );
});
