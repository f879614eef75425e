import type { FormEventHandler, ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./AgentPageFrame.module.css";

interface AgentPageFrameProps {
  header: ReactNode;
  /** Also called for what is typed in the dialogs of the page. */
  onInput?: FormEventHandler;
  children: ReactNode;
}

/** The pages of an AI agent, and those of the Copilot, below one header. */
export const AgentPageFrame = ({ header, onInput, children }: AgentPageFrameProps) => (
  <div className={styles.page} onInput={onInput}>
    {header}
    {children}
  </div>
);

/** The area of the open page. */
export const AgentPageContent = ({ isHidden = false, children }: { isHidden?: boolean; children: ReactNode }) => (
  <div className={classNames(styles.content, isHidden && styles["content--hidden"])}>{children}</div>
);
