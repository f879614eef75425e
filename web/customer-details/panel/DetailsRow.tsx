import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { ValueLine } from "@/design-system/inline-edit/ValueLine";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import styles from "./DetailsCards.module.css";

interface DetailsRowProps {
  label: string;
  /** The width of the label's column in pixels. */
  labelSize?: number;
  /** The business wrote the label, so it may be too long for its column. */
  isCustomLabel?: boolean;
  /** Keeps the label beside the first line of the value. */
  isMultiline?: boolean;
  className?: string;
  children: ReactNode;
}

/** A line of a details card: its label on the left, its value on the right. */
export function DetailsRow({ label, labelSize, isCustomLabel, isMultiline, className, children }: DetailsRowProps) {
  return (
    <ValueLine
      role="group"
      aria-label={label}
      className={classNames(styles.row, isMultiline && styles["row--multiline"], className)}
      style={labelSize ? { gridTemplateColumns: `${labelSize}px minmax(0, 1fr)` } : undefined}
    >
      <div className={styles.row__label}>
        {isCustomLabel ? <OverflowTooltipText text={label} tooltip={{ hoverOnDelay: 800 }} /> : label}
      </div>
      <div className={styles.row__value}>{children}</div>
    </ValueLine>
  );
}
