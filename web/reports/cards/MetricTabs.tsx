import { Link } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { Trend } from "../targets/Trend";
import { type Figure, type FigureFormat, formatFigure } from "./breakdown/breakdown-rows";
import styles from "./MetricTabs.module.css";

export interface MetricTab<Key> extends FigureFormat {
  key: Key;
  label: string;
  total: Figure;
  /** The change against the previous period. */
  delta?: number;
  /** The metric's own report. */
  link?: { to: string; label: string };
}

interface MetricTabsProps<Key> {
  tabs: MetricTab<Key>[];
  selected: Key;
  onSelect: (key: Key) => void;
}

/** The totals of a card's metrics, which also choose the one that its chart shows. */
export function MetricTabs<Key extends string>({ tabs, selected, onSelect }: MetricTabsProps<Key>) {
  return (
    <div className={styles.tabs}>
      {tabs.map(({ key, label, total, delta, link, ...format }) => (
        <div key={key} className={styles.tab}>
          <button
            type="button"
            aria-pressed={key === selected}
            className={classNames(styles.tab__button, key === selected && styles["tab__button--selected"])}
            onClick={() => onSelect(key)}
          >
            <Text>{label}</Text>{" "}
            <span className={styles.tab__figures}>
              <Heading as="span" size="md">
                {formatFigure(total, format)}
              </Heading>{" "}
              {delta !== undefined && <Trend filled value={delta} unit={format.units} currency={format.currency} />}
            </span>
          </button>
          {link && (
            <div className={styles.tab__link}>
              <Button
                {...{ as: Link, to: link.to }}
                kind="plain"
                size="sm"
                icon={ArrowForward}
                tooltipContent={link.label}
              />
            </div>
          )}
        </div>
      ))}
    </div>
  );
}
