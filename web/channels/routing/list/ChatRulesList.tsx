/*
 * Provides the table that rules lists share, with its loading skeleton and the columns that can be
 * reused between channels. A list passes its rows and columns to the table component, which picks
 * a sortable or a plain table depending on whether reordering is wanted. The column definitions
 * rely on rows having at least an id and a name.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { SortableTable } from "@/design-system/sortable-table/SortableTable";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Edit } from "@/icons/lib/Edit";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";
import styles from "./ChatRulesList.module.css";

/** In pixels. The name and the action share what a wider window has to spare. */
export const COLUMN_SIZES = { priority: 80, name: 147, trigger: 170, asset: 180, action: 147, actions: 96 };

interface RuleRow {
  id: string;
  name: string;
}

interface ChatRulesListProps<Row> {
  columns: TableColumn<Row>[];
  data: Row[];
  /** Makes the rows draggable, by the `TableDragHandle` in one of their cells. */
  onReorder?: (draggedId: string, order: string[]) => void;
  /**
   * Leaving this out gives rows that do not react to a click, which is how a read-only list uses
   * it.
   */
  onRowClick?: (event: { item: Row }) => void;
  isActionPending?: boolean;
}

/**
 * Serves both as the tables' row id and as the source of `draggableIds`, so the two cannot drift
 * apart.
 */
const getRowId = ({ id }: RuleRow) => id;

export function ChatRulesList<Row extends RuleRow>({ onReorder, isActionPending, ...props }: ChatRulesListProps<Row>) {
  // `as const` keeps `size` as the literal "large" instead of widening it to any string. Both
  // tables get this same object, so a list looks alike with and without dragging.
  const table = { ...props, getRowId, size: "large" } as const;
  return (
    <div aria-busy={isActionPending} className={classNames(styles.list, isActionPending && styles["list--pending"])}>
      {onReorder ? (
        <SortableTable
          {...table}
          showDragHandle={false}
          draggableIds={props.data.map(getRowId)}
          onReorder={onReorder}
        />
      ) : (
        <Table {...table} />
      )}
    </div>
  );
}

export const ChatRulesSkeleton = () => <TableSkeleton size="large" rows={5} columns={4} />;

/**
 * Typed for the smallest row, so it also fits in the columns of lists whose rows carry more
 * fields.
 */
export const nameColumn: TableColumn<RuleRow> = {
  key: "name",
  header: strings.columns.name,
  size: COLUMN_SIZES.name,
  fullWidth: true,
  renderCell: ({ name }) => (
    <Text as="div" semiBold>
      <OverflowTooltipText text={name} />
    </Text>
  ),
};

/** The last column, which stays in view when the table scrolls sideways: an edit button, then `renderMore`. */
export const createActionsColumn = <Row extends RuleRow>(
  onEdit: (id: string) => void,
  renderMore: (row: Row) => ReactNode,
): TableColumn<Row> => ({
  key: "actions",
  header: <span className={styles.hidden}>{strings.columns.actions}</span>,
  size: COLUMN_SIZES.actions,
  cellClassName: styles.sticky,
  // Only the id reaches `onEdit`, but `renderMore` gets the whole row, so a list can base its
  // extra buttons on any field.
  renderCell: (row) => (
    <div className={styles.actions}>
      <Button
        kind="plain"
        size="sm"
        icon={Edit}
        aria-label={strings.actions.edit}
        tooltipContent={strings.actions.editTooltip}
        tooltipProps={{ portal: true }}
        onClick={() => onEdit(row.id)}
      />
      {renderMore(row)}
    </div>
  ),
});
