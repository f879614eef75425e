/*
 * Draws a placeholder for the live list while it loads. It uses the same table, row height and
 * column settings as the real one, so that little moves when the customers arrive.
 */
import { range } from "es-toolkit";
import { classNames } from "@/design-system/class-names";
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Table } from "@/design-system/table/Table";
import cells from "../row/cells.module.css";
import { BUILT_IN_COLUMN_KEYS, type TrafficColumn } from "./columns/traffic-columns";
import type { TrafficColumnsSettings } from "./columns/use-traffic-columns-settings";
import { ROW_HEIGHT, TABLE_HEIGHT } from "./list-constants";
import styles from "./TrafficList.module.css";

/**
 * The numbers 0 to 7. They serve as both data and row ids, which is why `getRowId` is simply
 * String.
 */
const ROWS = range(8);

/**
 * One shared element, since it has no state: an avatar with two lines.
 */
const NAME_PLACEHOLDER = (
  <div className={cells.cell}>
    <SkeletonAvatar size={32} />
    <div className={classNames(cells.lines, cells["lines--skeleton"])}>
      <SkeletonText />
      <SkeletonText height={10} />
    </div>
  </div>
);

export function TrafficListSkeleton({
  columns,
  settings,
}: {
  columns: TrafficColumn[];
  settings: TrafficColumnsSettings;
}) {
  // Only columns whose key is in BUILT_IN_COLUMN_KEYS are drawn. Key and size are kept, so the
  // order and visibility settings apply to the placeholders as well.
  const placeholders = columns
    .filter(({ key }) => BUILT_IN_COLUMN_KEYS.has(key))
    .map(({ key, size }) => ({
      key,
      size,
      header: <SkeletonText width={68} />,
      // The name cell is the only one with a shape of its own; others get a single line.
      renderCell: () => (key === "name" ? NAME_PLACEHOLDER : <SkeletonText />),
    }));
  return (
    <>
      <div className={styles.toolbar}>
        <SkeletonText width={96} />
      </div>
      <div role="status" aria-label="Loading customers" className={styles.list}>
        <Table
          data={ROWS}
          columns={placeholders}
          columnOrder={settings.columnOrder}
          columnVisibility={settings.columnVisibility}
          getRowId={String}
          getRowStyle={() => ({ height: ROW_HEIGHT })}
          size="small"
          pinnedHeader
          tableHeight={TABLE_HEIGHT}
        />
      </div>
    </>
  );
}
