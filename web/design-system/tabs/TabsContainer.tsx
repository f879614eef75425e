/*
 * Wraps the tabs in a styled box and adds the caller's class; it measures nothing itself.
 */
import type { ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./Tabs.module.css";

/** The strip that holds the tabs. */
export function TabsContainer({ className, children }: { className?: string; children?: ReactNode }) {
  return <div className={classNames(styles["tabs-container"], className)}>{children}</div>;
}
