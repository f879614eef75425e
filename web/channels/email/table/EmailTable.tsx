/*
 * Renders a description and a table whose first row is a button-like entry for adding a record.
 * The caller's columns are wrapped so that they never receive the null item of that row, and on
 * narrow screens they are first merged by stackColumns. Clicks are told apart by row ID: the add
 * row calls onAdd, and other rows do nothing at this level.
 */
import { partition } from "es-toolkit";
import { type ReactNode, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Add } from "@/icons/lib/Add";
import styles from "./EmailTable.module.css";

/**
 * getRowId must not return this value for a real row, or clicking that row would call onAdd.
 */
const ADD_NEW_ROW_ID = "add-new-row-id";
const NARROW = "(width < 900px)";

export type EmailTableColumn<Row> = Pick<TableColumn<Row>, "key" | "header" | "size"> & {
  renderCell: (row: Row) => ReactNode;
};

interface EmailTableProps<Row> {
  description: string;
  rows: readonly Row[];
  columns: readonly EmailTableColumn<Row>[];
  getRowId: (row: Row) => string;
  addLabel: string;
  onAdd: () => void;
}

/** Leaves two columns: the row menu, and one with all the other cells below each other. */
function stackColumns<Row>(columns: readonly EmailTableColumn<Row>[]): EmailTableColumn<Row>[] {
  // The menu column is found by its key, so it keeps a column of its own wherever the caller
  // placed it.
  const [menus, others] = partition(columns, ({ key }) => key === ROW_MENU_COLUMN.key);
  const renderCell = (row: Row) => (
    <div className={styles.stack}>
      {others.map((column) => (
        <div key={column.key}>{column.renderCell(row)}</div>
      ))}
    </div>
  );
  // The merged column takes the header of the first stacked column; the headers of the others are
  // not shown.
  return [{ key: "stack", header: others[0]?.header, size: 160, renderCell }, ...menus];
}

/** The table of each e-mail tab. Its first row, whose item is null, adds a record. */
export function EmailTable<Row>({ description, rows, columns, getRowId, addLabel, onAdd }: EmailTableProps<Row>) {
  const isNarrow = useMediaQuery(NARROW);
  // With no rows the data is still [null], so the add row remains available.
  const data = useMemo(() => [null, ...rows], [rows]);
  // The first column's defaults are spread before the column itself, so its own size wins. A first
  // column without a size gets 180, while the stacked one keeps its 160; both get fullWidth.
  const tableColumns = useMemo(
    () =>
      (isNarrow ? stackColumns(columns) : columns).map(
        (column, at): TableColumn<Row | null> => ({
          ...(at === 0 && { size: 180, fullWidth: true }),
          ...column,
          // A falsy row is taken for the add row, so Row should be an object type. In the add row,
          // columns after the first yield false, which React renders as nothing.
          renderCell: (row) => (row ? column.renderCell(row) : at === 0 && <AddNewCell label={addLabel} />),
        }),
      ),
    [columns, isNarrow, addLabel],
  );
  return (
    <>
      <Text as="div">{description}</Text>
      <Table
        size="large"
        className={styles["table-with-add-new-row"]}
        data={data}
        columns={tableColumns}
        getRowId={(row) => (row ? getRowId(row) : ADD_NEW_ROW_ID)}
        getRowClassName={(row) => (row ? styles.row : undefined)}
        onRowClick={({ rowId }) => rowId === ADD_NEW_ROW_ID && onAdd()}
      />
    </>
  );
}

export const EmailTableSkeleton = () => <TableSkeleton size="large" rows={4} columns={3} />;

/**
 * Has no click handler of its own, since the click is handled by the table row around it.
 */
function AddNewCell({ label, disabled = false }: { label: string; disabled?: boolean }) {
  return (
    <div
      data-testid="add-new-cell"
      aria-disabled={disabled}
      className={classNames(styles["add-new-cell"], disabled && styles["add-new-cell--disabled"])}
    >
      <span className={styles["add-new-cell__icon-wrapper"]}>
        <Icon source={Add} />
      </span>
      <Text semiBold>{label}</Text>
    </div>
  );
}
