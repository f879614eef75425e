import type { ReactNode } from "react";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import styles from "./cells.module.css";

export interface CellProps {
  customer: Customer;
  /** Absent without a chat, and for one that the agent can't open. */
  chat?: ChatSummary;
}

export const EmptyCell = () => <span className={styles.secondary}>-</span>;

/** One line of text, after an optional icon or avatar. */
export function TextCell({ before, children }: { before?: ReactNode; children: ReactNode }) {
  if (!children && children !== 0) return <EmptyCell />;
  return (
    <div className={styles.cell}>
      {before}
      <span className={styles.text}>{children}</span>
    </div>
  );
}
