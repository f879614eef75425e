import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./AgentPageFrame.module.css";

/** The pages of an AI agent, and those of the Copilot, below one header. */
export const AgentPageFrame = ({ header, children }: { header: ReactNode; children: ReactNode }) => (
  <div className={styles.page}>
    {header}
    {children}
  </div>
);

/** The area of the open page. */
export const AgentPageContent = ({ isHidden = false, children }: { isHidden?: boolean; children: ReactNode }) => (
  <div className={classNames(styles.content, isHidden && styles["content--hidden"])}>{children}</div>
);
