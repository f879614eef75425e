/*
 * Shows a ticket's subject in the merge tables, together with at most one notice and a button that
 * opens the ticket in a new tab. The notice is worked out from the ticket and the primary ticket's
 * e-mail address, so the same cell serves both steps.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { BASENAME } from "@/foundation/links/strip-basename";
import { getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import { Info } from "@/icons/lib/Info";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Warning } from "@/icons/lib/Warning";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import styles from "./MergeTickets.module.css";
import { hasOtherRequester } from "./merge-selection";

/** A new tab gets no location state, so the view source travels in the URL. */
const PREVIEW_PARAMS = new URLSearchParams({ viewSource: "merge_picker_preview" });
/**
 * Shared by both notices. The const assertion keeps "top" a literal type, where a plain object
 * would widen it to string.
 */
const TOOLTIP = { portal: true, placement: "top", focusableTrigger: true, triggerClassName: styles.notice } as const;

interface SubjectCellProps {
  ticket: Ticket;
  masterEmail: string;
}

/**
 * The order of the checks sets the priority: a ticket that has sub-tickets and also another
 * requester shows only the sub-ticket notice, because such a ticket can't be merged and the
 * warning about replies would not apply.
 */
function Notice({ ticket, masterEmail }: SubjectCellProps) {
  if (ticket.childTickets.length > 0) {
    const icon = (
      <Icon source={Info} size="small" color={DesignToken.ContentBasicSecondary} aria-label="Has sub-tickets" />
    );
    return (
      <Tooltip {...TOOLTIP} triggerRenderer={icon}>
        <Text as="div" size="sm" bold>
          Has sub-tickets
        </Text>
        <Text as="div" size="sm">
          To join the two tickets, start the merge from this one.
        </Text>
      </Tooltip>
    );
  }
  // Addresses are compared after trimming, so surrounding spaces alone raise no warning.
  if (!hasOtherRequester(ticket, masterEmail)) return null;
  const text = `Sent from ${ticket.requester.email}. After merging, replies go to ${masterEmail}.`;
  // The icon carries the full sentence as its label, so the warning can be read without opening
  // the tooltip.
  const icon = <Icon source={Warning} size="small" color={DesignToken.ContentBasicWarning} aria-label={text} />;
  return (
    <Tooltip {...TOOLTIP} kind="invert" triggerRenderer={icon}>
      {text}
    </Tooltip>
  );
}

export function MergeTicketsSubjectCell({ ticket, masterEmail }: SubjectCellProps) {
  return (
    <div className={styles.value}>
      <span dir="auto" className={styles.truncated}>
        {getTicketSubject(ticket)}
      </span>
      <Notice ticket={ticket} masterEmail={masterEmail} />
      <div className={styles.preview}>
        <Button
          kind="plain"
          size="xs"
          icon={OpenInNew}
          aria-label="Open ticket in new tab"
          tooltipContent="Open in new tab"
          tooltipProps={{ portal: true }}
          href={BASENAME + getTicketDetailsPath(ticket.ID, PREVIEW_PARAMS)}
          target="_blank"
          rel="noopener noreferrer"
        />
      </div>
    </div>
  );
}
