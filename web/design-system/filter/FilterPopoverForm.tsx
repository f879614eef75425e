import type { ReactNode } from "react";
import styles from "./FilterPopoverForm.module.css";

/** Holds the small form of a filter whose value is typed. */
export function FilterPopoverForm({ children }: { children: ReactNode }) {
  return <div className={styles["filter-popover-form"]}>{children}</div>;
}
