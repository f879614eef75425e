/*
 * Defines the columns of the ticket table and connects their cells to it. The table supplies the
 * edit rule and the callbacks, and each renderCell passes them on with the ticket of its row.
 */
import type { TableColumn } from "@/design-system/table/table.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import type { TicketListItem } from "../list/paged/use-ticket-list";
import { TicketLastMessageTime } from "../list/row/TicketLastMessageTime";
import { TicketAssignmentCell, TicketPriorityCell, TicketStatusCell } from "./cells/PropertyCells";
import { TicketRequesterCell } from "./cells/TicketRequesterCell";
import { TicketSubjectCell } from "./cells/TicketSubjectCell";

interface ColumnOptions {
  /** Whether whole e-mail addresses fit beside the subjects. */
  isWide: boolean;
  /**
   * Asked per ticket each time a cell renders, so rows of one table can differ, as selected and
   * unselected ones do.
   */
  canEdit: (ticket: Ticket) => boolean;
  onEditModeChange: (ticketID: string, isEditing: boolean) => void;
  onProfileCardVisibilityChange: (ticketID: string, isVisible: boolean) => void;
}

export function getTicketColumns({
  isWide,
  canEdit,
  onEditModeChange,
  onProfileCardVisibilityChange,
}: ColumnOptions): TableColumn<TicketListItem>[] {
  // Turns an editable cell into a renderCell function, so the three property columns share the
  // same rule and callback.
  const editable = (Cell: typeof TicketStatusCell) => (ticket: Ticket) => (
    <Cell ticket={ticket} canEdit={canEdit(ticket)} onEditModeChange={onEditModeChange} />
  );
  // Besides the subject, the columns take 854 when wide (300 + 170 + 124 + 124 + 136) and 764
  // otherwise. Only the last message column can be sorted, starting with descending order.
  return [
    {
      key: "requester",
      header: "Requester",
      size: isWide ? 300 : 210,
      renderCell: (ticket) => (
        <TicketRequesterCell ticket={ticket} onProfileCardVisibilityChange={onProfileCardVisibilityChange} />
      ),
    },
    {
      key: "subject",
      header: "Subject",
      size: 200,
      fullWidth: true,
      renderCell: (ticket) => <TicketSubjectCell ticket={ticket} />,
    },
    { key: "assignment", header: "Teammate", size: 170, renderCell: editable(TicketAssignmentCell) },
    { key: "status", header: "Status", size: 124, renderCell: editable(TicketStatusCell) },
    { key: "priority", header: "Priority", size: 124, renderCell: editable(TicketPriorityCell) },
    {
      key: "lastMessageAt",
      header: "Last message",
      size: 136,
      sortable: true,
      sortDescFirst: true,
      renderCell: (ticket) => <TicketLastMessageTime ticket={ticket} />,
    },
  ];
}
