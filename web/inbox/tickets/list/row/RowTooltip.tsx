/*
 * Wraps part of a row in a tooltip with fixed looks and a delay of 600 ms, so passing over rows
 * doesn't open it.
 */
import type { ReactNode } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./TicketColumnListItem.module.css";

export function RowTooltip({ text, children }: { text: string; children: ReactNode }) {
  return (
    <Tooltip
      portal
      kind="invert"
      placement="bottom"
      hoverOnDelay={600}
      triggerClassName={styles.hoverable}
      triggerRenderer={children}
    >
      {text}
    </Tooltip>
  );
}
