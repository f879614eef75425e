/*
 * Renders one row of a column's ticket list from a ticket ID. The exported component reads the
 * ticket and hands it to the row, which works out the markers, the checked state and the subject,
 * then fills the shared message list item with an avatar, a header, a content line and a footer.
 * Whether the row is active comes in through props, while whether it is checked comes from the
 * column's bulk selection, so a row can be either, both or neither.
 */
import { memo } from "react";
import { TicketPriorityLabel } from "@/conversation/ticket-labels/TicketPriorityLabel";
import { ticketStatusLooks } from "@/conversation/ticket-labels/ticket-looks";
import { TicketsCustomerProfileCard } from "@/customer-details/hover-card/TicketsCustomerProfileCard";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { ArrowsMerge } from "@/icons/lib/ArrowsMerge";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { getTicketSortValue } from "@/services/fernholt/tickets/list-pages";
import {
  getRequesterName,
  getTicketSubject,
  ticketPriorityLabels,
  ticketStatusLabels,
} from "@/services/fernholt/tickets/ticket-labels";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { MessageListItem } from "../../../list/MessageListItem";
import { MessageListItemContent } from "../../../list/MessageListItemContent";
import { MessageListItemHeader } from "../../../list/MessageListItemHeader";
import { useItemMenuState } from "../../../list/use-item-menu-state";
import { TicketActionMenu } from "../../actions/TicketActionMenu";
import { BulkModeAvatarCheckbox } from "../../bulk/BulkModeAvatarCheckbox";
import { useColumnBulkSelection } from "../../bulk/ColumnBulkSelection";
import { RowTooltip } from "./RowTooltip";
import styles from "./TicketColumnListItem.module.css";
import { TicketListItemAvatar } from "./TicketListItemAvatar";
import { MERGED_TEXT, TicketListItemMarkers, useTicketMarkers } from "./TicketListItemMarkers";

/** With the gap between rows. */
export const ROW_HEIGHT = 94;

/**
 * The ID is used to look up the ticket; the other props go on to the row unchanged.
 */
interface TicketColumnListItemProps {
  ticketID: string;
  isSelected: boolean;
  tabIndex: number;
  onOpen: (ticketID: string) => void;
}

/**
 * A component of its own, so that the `useNow` hook belongs to this small text and not to the
 * header around it.
 */
function Age({ since }: { since: string }) {
  return <Text size="xs">{useNow(() => formatRelativeTime(since, { short: true }))}</Text>;
}

/**
 * Takes nothing but the ticket, so a change of `isSelected` or `tabIndex` in the row doesn't
 * render it again.
 */
const Footer = memo(function Footer({ ticket }: { ticket: Ticket }) {
  // The assignee may be missing. A hook can't be skipped, so the agent query below is called even
  // then, with a fallback key.
  const {
    status,
    priority,
    assignment: { agent: assignee },
  } = ticket;
  // The agents list fills the cache; until then the ticket's own copy of the name shows.
  const agent = fernholtAgentQuery.useQuery(assignee?.ID ?? "", { enabled: false }).data;
  // Used for the tooltip and for the icon's label, so both say the same.
  const statusText = `${ticketStatusLabels[status]} status`;
  return (
    <div className={styles.footer}>
      <AssignedTeammateLabel
        agent={agent ?? assignee}
        showUnassignedIcon
        textSize="xs"
        textColor={DesignToken.ContentBasicSecondary}
        className={styles.assignee}
      />
      <div className={styles.badges}>
        {ticket.childTickets.length > 0 && (
          <RowTooltip text={MERGED_TEXT}>
            <Icon
              source={ArrowsMerge}
              size="small"
              aria-label={MERGED_TEXT}
              data-testid="ticket-list-item-merged-icon"
            />
          </RowTooltip>
        )}
        <RowTooltip text={`${ticketPriorityLabels[priority]} priority`}>
          <TicketPriorityLabel priority={priority} size="small" />
        </RowTooltip>
        <RowTooltip text={statusText}>
          <span className={styles.status} data-status={status}>
            <Icon source={ticketStatusLooks[status].icon} size="xsmall" aria-label={statusText} />
          </span>
        </RowTooltip>
      </div>
    </div>
  );
});

/**
 * Asks for bulk mode itself, since the memo compares the `ticket` prop alone.
 */
const Header = memo(function Header({ ticket }: { ticket: Ticket }) {
  // The same open state goes to the menu and to `showActions`, so the header is told to show its
  // actions for as long as the menu is open.
  const { isMenuOpen, onMenuOpenChange, itemRef } = useItemMenuState();
  // In bulk mode `actions` becomes false and the row has no menu of its own.
  const { bulkModeActive } = useColumnBulkSelection();
  return (
    <MessageListItemHeader
      ref={itemRef}
      rightNode={<Age since={getTicketSortValue(ticket)} />}
      showActions={isMenuOpen}
      actions={
        !bulkModeActive && (
          <TicketActionMenu ticket={ticket} buttonSize="xs" isOpen={isMenuOpen} onOpenChange={onMenuOpenChange} />
        )
      }
    >
      <span className={classNames(styles.hoverable, styles.requester)}>
        <TicketsCustomerProfileCard ticket={ticket} isTriggerInline>
          {getRequesterName(ticket.requester)}
        </TicketsCustomerProfileCard>
      </span>
    </MessageListItemHeader>
  );
});

/**
 * The row creates a new `avatarNode` element on each render; the memo lets React skip it while the
 * ticket object stays the same.
 */
const RowAvatar = memo(function RowAvatar({ ticket }: { ticket: Ticket }) {
  return (
    <BulkModeAvatarCheckbox ticket={ticket}>
      <TicketListItemAvatar ticket={ticket} />
    </BulkModeAvatarCheckbox>
  );
});

/** Its parts are memoized, since the selection changes on every click. */
function Row({
  ticket,
  isSelected,
  tabIndex,
  onOpen,
}: Omit<TicketColumnListItemProps, "ticketID"> & { ticket: Ticket }) {
  // Worked out here and not in the markers component, because the row's classes need
  // `isUndelivered` too.
  const markers = useTicketMarkers(ticket);
  const isChecked = useColumnBulkSelection().isSelected(ticket.ID);
  const subject = getTicketSubject(ticket);
  // An undelivered ticket that is checked but not active gets three classes: the delivery issue,
  // its active variant and `checked`. If it is active as well, `bulk-active` takes the place of
  // `checked`. The content's left slot gets false when no marker is set, so no empty box is
  // rendered.
  return (
    <MessageListItem
      ariaLabel={`${getRequesterName(ticket.requester)}, ${subject}`}
      active={isSelected}
      tabIndex={tabIndex}
      className={classNames(
        markers.isUndelivered && styles["ticket-list-item--delivery-issue"],
        markers.isUndelivered && (isSelected || isChecked) && styles["ticket-list-item--delivery-issue-active"],
        isChecked && styles[isSelected ? "ticket-list-item--bulk-active" : "ticket-list-item--checked"],
      )}
      avatarNode={<RowAvatar ticket={ticket} />}
      footerNode={<Footer ticket={ticket} />}
      onClick={() => onOpen(ticket.ID)}
    >
      <Header ticket={ticket} />
      <MessageListItemContent leftNode={Object.values(markers).some(Boolean) && <TicketListItemMarkers {...markers} />}>
        {subject}
      </MessageListItemContent>
    </MessageListItem>
  );
}

/** Reads its ticket from the cache, which the list has filled, and never requests it. */
export const TicketColumnListItem = memo(function TicketColumnListItem({
  ticketID,
  ...row
}: TicketColumnListItemProps) {
  // `data` is undefined for a ticket that isn't cached, and the row then renders nothing. `Row`
  // and its parts can therefore rely on having a ticket.
  const ticket = useTicket(ticketID, { enabled: false }).data;
  return ticket && <Row ticket={ticket} {...row} />;
});
