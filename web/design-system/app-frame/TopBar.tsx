/*
 * Puts its children into the styled bar, without state.
 */
import type { ReactNode } from "react";
import styles from "./TopBar.module.css";

export function TopBar({ children }: { children?: ReactNode }) {
  return <div className={styles["top-bar"]}>{children}</div>;
}
