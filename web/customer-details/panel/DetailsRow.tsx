import type { ReactNode } from "react";
import styles from "./DetailsCards.module.css";

/** A line of a details card: its label on the left, its value on the right. */
export function DetailsRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form.
    <div role="group" aria-label={label} className={styles.row}>
      <span className={styles.row__label}>{label}</span>
      <div className={styles.row__value}>{children}</div>
    </div>
  );
}
