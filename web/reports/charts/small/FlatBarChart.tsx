/*
 * Renders items as adjacent colored segments, each as wide as its share of the total and with a
 * tooltip that names it. The whole bar is one image to a screen reader, which gets the titles and
 * values from its label.
 */
import { sumBy } from "es-toolkit";
import { classNames } from "@/design-system/class-names";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { getRoleColor } from "../chart-colors";
import { recordValue } from "../plot/axis";
import styles from "./SmallCharts.module.css";

export interface FlatBarItem {
  /** Unique within the bar. */
  title: string;
  value: number;
  color: string;
}

/** One bar, split into the shares of a whole. */
export function FlatBarChart({ items }: { items: FlatBarItem[] }) {
  // `recordValue` counts anything but a finite number as 0, so that one bad value doesn't turn the
  // total into NaN.
  const total = sumBy(items, ({ value }) => recordValue(value));
  const label = items.map(({ title, value }) => `${title}: ${recordValue(value)}`).join(", ");
  // A total of 0 shows one segment in the "empty" color. Otherwise items without a positive value
  // are dropped, though the label still lists them. An item of 1 in 300 rounds to 0%, and the
  // minimum width keeps it visible as one pixel.
  return (
    <div role="img" aria-label={label} className={styles["flat-bar"]}>
      {total === 0 && (
        <div
          className={classNames(styles["flat-bar__segment"], styles["flat-bar__segment--empty"])}
          style={{ background: getRoleColor("empty") }}
        />
      )}
      {items
        .filter(({ value }) => recordValue(value) > 0)
        .map(({ title, value, color }) => (
          <div
            key={title}
            className={styles["flat-bar__segment"]}
            style={{ width: `${Math.round((value / total) * 100)}%`, minWidth: 1, background: color }}
          >
            <Tooltip portal kind="invert" triggerClassName={styles["flat-bar__trigger"]} triggerRenderer={null}>
              {title}
            </Tooltip>
          </div>
        ))}
    </div>
  );
}
