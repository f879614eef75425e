import type { ReactNode } from "react";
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

/** A tab with several figures or periods. Its width follows its content. */
interface CustomTab<Key> extends Pick<MetricTab<Key>, "key" | "link"> {
  content: ReactNode;
}

interface MetricTabsProps<Key> {
  tabs: (MetricTab<Key> | CustomTab<Key>)[];
  selected: Key;
  onSelect: (key: Key) => void;
}

function Total({ tab: { label, total, delta, ...format } }: { tab: MetricTab<unknown> }) {
  return (
    <>
      {" "}
      <Text>{label}</Text>{" "}
      <span className={styles.tab__figures}>
        <Heading as="span" size="md">
          {formatFigure(total, format)}
        </Heading>{" "}
        {delta !== undefined && <Trend filled value={delta} unit={format.units} currency={format.currency} />}
      </span>
    </>
  );
}

/** The totals of a card's metrics, which also choose the one that its chart shows. */
export function MetricTabs<Key extends string>({ tabs, selected, onSelect }: MetricTabsProps<Key>) {
  return (
    <div className={styles.tabs}>
      {tabs.map((tab) => (
        <div key={tab.key} className={classNames(styles.tab, "content" in tab && styles["tab--custom"])}>
          <button
            type="button"
            aria-pressed={tab.key === selected}
            className={classNames(styles.tab__button, tab.key === selected && styles["tab__button--selected"])}
            onClick={() => onSelect(tab.key)}
          >
            {"content" in tab ? <span className={styles.tab__content}>{tab.content}</span> : <Total tab={tab} />}
          </button>
          {tab.link && (
            <div className={styles.tab__link}>
              <Button
                {...{ as: Link, to: tab.link.to }}
                kind="plain"
                size="sm"
                icon={ArrowForward}
                tooltipContent={tab.link.label}
              />
            </div>
          )}
        </div>
      ))}
    </div>
  );
}
