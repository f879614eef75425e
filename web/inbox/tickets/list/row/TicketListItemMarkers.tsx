/*
 * Works out which states of a ticket its row should mark, and draws the marks. The hook turns the
 * delivery status, the draft in the inbox store and the last public event into three flags, and
 * the component draws one icon or tag for each flag that is set. Undelivered and draft can show
 * together; the reply mark needs both to be off.
 */
import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Reply } from "@/icons/lib/Reply";
import { Warning } from "@/icons/lib/Warning";
import { TicketAuthorType } from "@/services/fernholt/fernholt-api.types";
import { getLastMessageOrRatingEvent } from "@/services/fernholt/tickets/last-event";
import { undeliveredStatuses } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { RowTooltip } from "./RowTooltip";

/**
 * Exported for the row's footer, which draws the merged icon itself.
 */
export const MERGED_TEXT = "Other tickets were merged into this one";
const UNDELIVERED_TEXT = "The last message wasn't delivered";

/**
 * Needs a status, a last message and a match in the list; `Boolean` turns a missing field into
 * false.
 */
export const hasDeliveryIssue = ({ deliveryStatus, lastMessageAt }: Ticket): boolean =>
  Boolean(deliveryStatus && lastMessageAt && undeliveredStatuses.includes(deliveryStatus));

/** A teammate has had the last word; private notes don't count. */
export function hasTeammateReplied({ events }: Ticket): boolean {
  // Events other than messages are kept. After a teammate's public reply and then a private note,
  // the note drops out and the reply is still the last word.
  const publicEvents = events?.filter((event) => event.type !== "message" || !event.message.isPrivate);
  return getLastMessageOrRatingEvent(publicEvents)?.author.type === TicketAuthorType.Agent;
}

export function useTicketMarkers(ticket: Ticket) {
  // Selects a boolean, so typing in an existing draft doesn't render the row again.
  const hasDraft = useInboxTicketsStore((state) => state.draftMessages[ticket.ID] !== undefined);
  const isUndelivered = hasDeliveryIssue(ticket);
  return { isUndelivered, hasDraft, isReplied: !isUndelivered && !hasDraft && hasTeammateReplied(ticket) };
}

export function TicketListItemMarkers({ isUndelivered, hasDraft, isReplied }: ReturnType<typeof useTicketMarkers>) {
  return (
    <Flex alignItems="center" gap="var(--spacing-1)" data-testid="ticket-list-item-left-node">
      {isUndelivered && (
        <RowTooltip text={UNDELIVERED_TEXT}>
          <Icon source={Warning} size="small" color={DesignToken.ContentBasicNegative} aria-label={UNDELIVERED_TEXT} />
        </RowTooltip>
      )}
      {hasDraft && (
        <Tag size="sm" kind="info">
          Draft
        </Tag>
      )}
      {isReplied && (
        <RowTooltip text="Teammate replied">
          <Icon source={Reply} size="small" aria-label="Teammate replied" />
        </RowTooltip>
      )}
    </Flex>
  );
}
