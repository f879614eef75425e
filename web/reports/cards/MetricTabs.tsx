/*
 * Renders a row of metrics as toggle buttons, each with an optional link to a fuller report. The
 * selection lives in the parent: a click only calls `onSelect`, and the pressed look follows once
 * `selected` comes back changed.
 */
import type { ReactNode } from "react";
import { Link } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import styles from "./MetricTabs.module.css";

interface MetricTab<Key> {
  /**
   * Has to be unique among the tabs, as it serves as the React key and as the value compared with
   * `selected`.
   */
  key: Key;
  /** One or several `SubMetric`. */
  content: ReactNode;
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
  // The link is placed beside the button, not inside it: HTML allows no interactive element within
  // a button, and a click on the link would also select the tab.
  return (
    <div className={styles.tabs}>
      {tabs.map((tab) => (
        <div key={tab.key} className={styles.tab}>
          <button
            type="button"
            aria-pressed={tab.key === selected}
            className={classNames(styles.tab__button, tab.key === selected && styles["tab__button--selected"])}
            onClick={() => onSelect(tab.key)}
          >
            {tab.content}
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
