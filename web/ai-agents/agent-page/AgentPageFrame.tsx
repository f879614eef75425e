import type { ReactNode } from "react";
import styles from "./AgentPageFrame.module.css";

/** The pages of an AI agent, and those of the Copilot, below one header. */
export const AgentPageFrame = ({ header, children }: { header: ReactNode; children: ReactNode }) => (
  <div className={styles.page}>
    {header}
    <div className={styles.content}>{children}</div>
  </div>
);
