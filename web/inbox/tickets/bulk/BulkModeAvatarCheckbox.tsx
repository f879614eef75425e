import type { ReactNode } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { classNames } from "@/design-system/class-names";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useMessageListItem } from "../../list/message-list-item-context";
import styles from "./BulkActions.module.css";
import { useColumnBulkSelection } from "./ColumnBulkSelection";
import { NOT_IN_TEAM_TEXT } from "./use-ticket-bulk-selection";

/** A row's avatar, which turns into a checkbox under the pointer, with the focus, and in bulk mode. */
export function BulkModeAvatarCheckbox({ ticket, children }: { ticket: Ticket; children: ReactNode }) {
  const { bulkModeActive, hasCheckbox, isSelected, isDisabled, toggleSelection } = useColumnBulkSelection();
  const { isFocusWithin } = useMessageListItem();
  if (!hasCheckbox(ticket)) return children;
  return (
    <div
      className={classNames(
        styles["bulk-mode-avatar-checkbox"],
        bulkModeActive && styles["bulk-mode-avatar-checkbox--bulk-active"],
      )}
    >
      <div className={styles.avatar}>{children}</div>
      <div className={styles.checkbox}>
        <Checkbox
          preventEventPropagation
          // The list is one tab stop, and its focused row offers what it holds.
          tabIndex={isFocusWithin ? 0 : -1}
          aria-label={`Select ${getTicketSubject(ticket)}`}
          checked={isSelected(ticket.ID)}
          disabled={isDisabled(ticket.ID)}
          disabledTooltip={NOT_IN_TEAM_TEXT}
          disabledTooltipProps={{ portal: true }}
          onChange={() => toggleSelection(ticket.ID)}
        />
      </div>
    </div>
  );
}
