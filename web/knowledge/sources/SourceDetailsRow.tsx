/*
 * Pairs a label with its value as `dt` and `dd`, wrapped in a `div`, which HTML permits as a group
 * inside a `dl`.
 */
import type { ReactNode } from "react";
import styles from "./SourceDetailsPopover.module.css";

interface SourceDetailsRowProps {
  label: string;
  children: ReactNode;
}

/** One line of `SourceDetailsPopover`. */
export function SourceDetailsRow({ label, children }: SourceDetailsRowProps) {
  return (
    <div className={styles.row}>
      <dt className={styles.row__label}>{label}</dt>
      <dd className={styles.row__value}>{children}</dd>
    </div>
  );
}
