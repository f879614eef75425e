/*
 * Lays out the assets of a channel in a table, using cell renderers that the caller supplies. The
 * same renderers fill either separate columns or, in a narrow window, a single stacked one, so
 * callers needn't know the layout. The skeleton and the cell components for callers are kept
 * alongside, since they have to fit these columns.
 */
import type { ReactNode } from "react";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Table } from "@/design-system/table/Table";
import type { RowId, TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import styles from "./ChannelTable.module.css";

/**
 * The bound is exclusive: a window of exactly 1050px still gets separate columns.
 */
const NARROW = "(width < 1050px)";

type RenderCell<Row> = (row: Row) => ReactNode;

interface ChannelTableProps<Row> {
  rows: readonly Row[];
  /**
   * Identifies a row to the table, so it should be unique and stay the same between renders; the
   * Instagram table uses the account id.
   */
  getRowId: (row: Row) => RowId;
  /** What a row is, such as "Phone number". */
  header: string;
  /** Rows with an `AssetCell` of two lines need `large`. */
  size?: "medium" | "large";
  renderAsset: RenderCell<Row>;
  renderStatus: RenderCell<Row>;
  /** Without it the table has no column for a test. */
  renderOpen?: RenderCell<Row>;
  renderActions: RenderCell<Row>;
}

/** The numbers, pages, accounts or bots of a channel. A narrow window gets their cells in one column. */
export function ChannelTable<Row>({ rows, getRowId, header, size = "large", ...cells }: ChannelTableProps<Row>) {
  const isNarrow = useMediaQuery(NARROW);
  const { renderAsset, renderStatus, renderOpen, renderActions } = cells;
  // The test column is spread in only if there is a renderer for it. The sizes add up to 705 with
  // it and to 595 without, and the asset column is the one marked fullWidth.
  const wide: TableColumn<Row>[] = [
    { key: "asset", header, size: 220, fullWidth: true, renderCell: renderAsset },
    { key: "status", header: "Status", size: 195, resizeMinSize: 160, renderCell: renderStatus },
    ...(renderOpen ? [{ key: "open", header: "Test", size: 110, renderCell: renderOpen }] : []),
    {
      key: "actions",
      header: "Actions",
      rightAlignHeader: true,
      size: 180,
      resizeMinSize: 130,
      renderCell: (row) => <div className={styles.actions}>{renderActions(row)}</div>,
    },
  ];
  // The asset stands above a line with the status, the test and the actions. The headers for those
  // are gone, so their cells have to make sense without one.
  const narrow: TableColumn<Row>[] = [
    {
      key: "asset",
      header,
      size: 160,
      fullWidth: true,
      renderCell: (row) => (
        <div className={styles.stack}>
          {renderAsset(row)}
          <div className={styles.line}>
            {renderStatus(row)}
            <div className={styles.actions}>
              {renderOpen?.(row)}
              {renderActions(row)}
            </div>
          </div>
        </div>
      ),
    },
  ];
  return (
    <Table
      size={size}
      data={rows}
      columns={isNarrow ? narrow : wide}
      getRowId={getRowId}
      getRowClassName={() => styles.row}
    />
  );
}

/**
 * Four columns match the wide layout with a test column. The size is the table's default, so the
 * rows don't jump when the data arrives.
 */
export const ChannelTableSkeleton = () => <TableSkeleton size="large" rows={3} columns={4} />;

/** The content of a test cell that has nothing to offer. */
export const NoTest = () => <Text className={styles.none}>-</Text>;

interface AssetCellProps {
  title: string;
  subtitle?: string;
  avatar?: ReactNode;
}

/**
 * Long titles and subtitles are cut off with a tooltip. A missing or empty subtitle leaves out its
 * line altogether.
 */
export function AssetCell({ title, subtitle, avatar }: AssetCellProps) {
  return (
    <div className={styles.asset}>
      {avatar}
      <div className={styles.names}>
        <Text as="div" semiBold>
          <OverflowTooltipText text={title} />
        </Text>
        {subtitle && (
          <Text as="div" size="sm" className={styles.subtitle}>
            <OverflowTooltipText text={subtitle} />
          </Text>
        )}
      </div>
    </div>
  );
}
