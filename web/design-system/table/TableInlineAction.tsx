/*
 * Renders a table row with a single link button that calls onClick.
 */
import { Add } from "@/icons/lib/Add";
import { Button } from "../button/Button";
import styles from "./Table.module.css";
import type { TableSize } from "./table.types";

export interface TableInlineActionProps {
  label: string | undefined;
  size: TableSize | undefined;
  /**
   * The cell spans this many columns, so the count must include the selection and actions columns
   * where the table has them.
   */
  columnCount: number;
  onClick: () => void;
}

/** The first row, which adds another. */
export function TableInlineAction({ label, size, columnCount, onClick }: TableInlineActionProps) {
  return (
    <tr className={styles.table__row}>
      <td colSpan={columnCount} className={styles["table__inline-action"]}>
        <Button kind="link" size={size === "xcompact" ? "xs" : "sm"} icon={Add} onClick={onClick}>
          {label}
        </Button>
      </td>
    </tr>
  );
}
