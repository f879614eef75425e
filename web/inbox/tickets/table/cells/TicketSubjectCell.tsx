/*
 * Shows a ticket's subject as a link to its page, with markers for what an agent should know
 * before opening it. A teammate's reply and a draft come before the subject, a merge after it, and
 * a failed delivery gets a line of its own. Hovering over the link brings up a preview of the
 * ticket.
 */
import { memo } from "react";
import { Link } from "react-router";
import { TicketPreviewTooltip } from "@/conversation/ticket-preview/TicketPreviewTooltip";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import type { IconComponent } from "@/icons/icon-component";
import { ArrowsMerge } from "@/icons/lib/ArrowsMerge";
import { Reply } from "@/icons/lib/Reply";
import { Warning } from "@/icons/lib/Warning";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { TicketListItem } from "../../list/paged/use-ticket-list";
import { RowTooltip } from "../../list/row/RowTooltip";
import { hasDeliveryIssue, hasTeammateReplied, MERGED_TEXT } from "../../list/row/TicketListItemMarkers";
import styles from "./Cells.module.css";

/**
 * The same text serves as tooltip and as accessible label, because the icon has no visible words
 * beside it.
 */
function Marker({ icon, text, testId }: { icon: IconComponent; text: string; testId?: string }) {
  return (
    <RowTooltip text={text}>
      <Icon
        source={icon}
        size="small"
        color={DesignToken.ContentBasicSecondary}
        aria-label={text}
        data-testid={testId}
      />
    </RowTooltip>
  );
}

/**
 * The memo compares the ticket by reference, so a change shows only when the list supplies a new
 * ticket object. A ticket without a subject still gets a link, with the text from getTicketSubject
 * in the secondary style. The merge marker tests for length > 0 because React would print a bare 0
 * in the row.
 */
export const TicketSubjectCell = memo(function TicketSubjectCell({ ticket }: { ticket: TicketListItem }) {
  return (
    <div className={styles.lines}>
      <div className={styles.line}>
        {hasTeammateReplied(ticket) && <Marker icon={Reply} text="Teammate replied" />}
        {ticket.draftMessage && (
          <Tag size="sm" kind="info">
            Draft
          </Tag>
        )}
        <TicketPreviewTooltip
          ticketID={ticket.ID}
          placement="bottom-start"
          hoverOnDelay={800}
          triggerClassName={styles.subject}
          triggerRenderer={
            <Link
              to={getTicketDetailsPath(ticket.ID)}
              dir="auto"
              className={classNames(styles["ticket-subject-cell"], !ticket.subject && styles.secondary)}
            >
              {getTicketSubject(ticket)}
            </Link>
          }
        />
        {ticket.childTickets.length > 0 && (
          <Marker icon={ArrowsMerge} text={MERGED_TEXT} testId="ticket-subject-cell-merged-icon" />
        )}
      </div>
      {hasDeliveryIssue(ticket) && (
        <Text as="div" size="xs" className={styles.undelivered}>
          <Icon source={Warning} size="xsmall" />
          Not delivered
        </Text>
      )}
    </div>
  );
});
