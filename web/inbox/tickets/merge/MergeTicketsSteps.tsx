/*
 * Draws the two steps of merging tickets: choosing sub-tickets among the customer's other tickets,
 * then confirming the choice. Both steps pass their tickets to one shared table, which fixes the
 * columns, the row identity and the height, while each step adds only its own behaviour. The
 * selection isn't held here: the list receives the selected IDs and the disabled reasons, and
 * reports a changed set of IDs through its callback. The primary ticket's e-mail address runs down
 * to the subject cells, which use it for their warnings.
 */
import { xor } from "es-toolkit";
import { TicketStatusPill } from "@/conversation/ticket-labels/TicketStatusPill";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Table } from "@/design-system/table/Table";
import type { TableColumn, TableProps } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { ArrowsMerge } from "@/icons/lib/ArrowsMerge";
import { Info } from "@/icons/lib/Info";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { TicketLastMessageTime } from "../list/row/TicketLastMessageTime";
import styles from "./MergeTickets.module.css";
import { MergeTicketsSubjectCell } from "./MergeTicketsSubjectCell";

/**
 * In pixels, like the row height below. Both must agree with the small header and row sizes that
 * the table is given, or the cut-off row no longer shows as a half.
 */
const HEADER_HEIGHT = 32;
const ROW_HEIGHT = 40;

const getColumns = (masterEmail: string): TableColumn<Ticket>[] => [
  {
    key: "subject",
    header: "Subject",
    size: 330,
    fullWidth: true,
    renderCell: (ticket) => <MergeTicketsSubjectCell ticket={ticket} masterEmail={masterEmail} />,
  },
  { key: "shortID", header: "Ticket ID", size: 115 },
  {
    key: "status",
    header: "Status",
    size: 115,
    renderCell: ({ status }) => <TicketStatusPill status={status} size="sm" />,
  },
  {
    key: "lastMessageAt",
    header: "Last message",
    size: 125,
    renderCell: (ticket) => <TicketLastMessageTime ticket={ticket} />,
  },
];

interface TicketsTableProps extends Omit<TableProps<Ticket>, "columns" | "getRowId"> {
  masterEmail: string;
  /** More rows than this scroll; half of the next one shows that they do. */
  maxRows: number;
}

/**
 * Leaves the height unset while all rows fit. With maxRows 6, a seventh ticket fixes it at 32 +
 * 6.5 * 40 = 292; with maxRows 3, a fourth fixes it at 32 + 3.5 * 40 = 172.
 */
function TicketsTable({ masterEmail, maxRows, ...table }: TicketsTableProps) {
  return (
    <Table
      {...table}
      pinnedHeader
      size="small"
      headerSize="small"
      className={styles.table}
      backgroundColor={DesignToken.SurfacePrimaryDefault}
      columns={getColumns(masterEmail)}
      getRowId={({ ID }) => ID}
      tableHeight={table.data.length > maxRows ? HEADER_HEIGHT + (maxRows + 0.5) * ROW_HEIGHT : undefined}
    />
  );
}

interface CandidateListProps {
  candidates: Ticket[];
  isLoading: boolean;
  masterEmail: string;
  selectedIds: string[];
  /**
   * Keyed by ticket ID: the keys decide which rows can't be selected, and the values are their
   * tooltips.
   */
  disabledReasons: Map<string, string>;
  /**
   * Receives the whole new selection, not the one ID that changed.
   */
  onSelectionChange: (ids: Iterable<string>) => void;
}

export function MergeTicketsCandidateList({
  candidates,
  isLoading,
  masterEmail,
  selectedIds,
  disabledReasons,
  onSelectionChange,
}: CandidateListProps) {
  if (isLoading || candidates.length === 0) {
    return (
      <div className={styles.placeholder}>
        {isLoading ? (
          <Loader />
        ) : (
          <>
            <Icon source={ArrowsMerge} size="xlarge" color={DesignToken.ContentBasicDisabled} />
            <Text textWrap="balance">
              This customer has no other recent tickets that can be merged with the primary ticket.
            </Text>
          </>
        )}
      </div>
    );
  }
  // A click on a row toggles its ticket through xor: with a and b selected, clicking b leaves a,
  // and clicking c gives a, b, c. A new ID goes last, which preserves the order of selection.
  return (
    <section className={styles.section}>
      <Text as="h3" bold>
        Tickets from this customer
      </Text>
      <TicketsTable
        data={candidates}
        masterEmail={masterEmail}
        maxRows={6}
        selectable
        hideRowSelection
        selectedRows={new Set(selectedIds)}
        disabledSelectRows={new Set(disabledReasons.keys())}
        disabledSelectRowsTooltip={(id) => disabledReasons.get(String(id))}
        getRowLabel={getTicketSubject}
        onSelectionChange={onSelectionChange}
        onRowClick={({ item }) => onSelectionChange(xor(selectedIds, [item.ID]))}
      />
    </section>
  );
}

export function MergeTicketsConfirmStep({ tickets, masterEmail }: { tickets: Ticket[]; masterEmail: string }) {
  return (
    <section className={styles.section}>
      <Text as="h3" bold>
        Sub-tickets
      </Text>
      {tickets.length > 0 ? (
        <TicketsTable data={tickets} masterEmail={masterEmail} maxRows={3} />
      ) : (
        <Text>No tickets selected.</Text>
      )}
      <Text as="div" size="sm" className={styles.consequence}>
        <Icon source={Info} size="small" />
        Sub-tickets will be closed and replies will go to the primary ticket. Merging can't be undone.
      </Text>
    </section>
  );
}
