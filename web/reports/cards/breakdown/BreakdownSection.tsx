/*
 * Draws a heading with a toggle and an optional action, and the content below it while unfolded.
 */
import { type ReactNode, useId, useState } from "react";
import { ExpandButton } from "@/design-system/expand-button/ExpandButton";
import { Text } from "@/design-system/text/Text";
import styles from "./Breakdown.module.css";

/** The foldable part under a chart. `action` is at the end of its heading. */
export function BreakdownSection({ action, children }: { action?: ReactNode; children: ReactNode }) {
  // It starts unfolded. Folding unmounts the children, so state they hold, such as a table's
  // scroll position, starts afresh.
  const [isExpanded, setIsExpanded] = useState(true);
  // Ties the label to the button, so a click on the word "Breakdown" folds too. `action` stays
  // outside the label and does not.
  const toggleId = useId();
  return (
    <>
      <div className={styles.header}>
        <label htmlFor={toggleId} className={styles.header__toggle}>
          <ExpandButton
            id={toggleId}
            expanded={isExpanded}
            aria-label={isExpanded ? "Collapse breakdown section" : "Expand breakdown section"}
            onClick={() => setIsExpanded(!isExpanded)}
          />
          <Text bold>Breakdown</Text>
        </label>
        {action}
      </div>
      {isExpanded && children}
    </>
  );
}
