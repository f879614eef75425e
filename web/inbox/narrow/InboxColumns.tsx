import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./InboxColumns.module.css";
import { MobileInboxShell } from "./MobileInboxShell";

interface InboxColumnsProps {
  /** The accessible name of the list column. */
  listLabel: string;
  leftNode: ReactNode;
  /** The conversation. */
  children: ReactNode;
  /** The details column. */
  rightNode?: ReactNode;
  /** Rendered in both the wide and the narrow layout. */
  persistentNode?: ReactNode;
  /** The conversation's column shows an empty state, which replaces the list too. */
  isEmpty?: boolean;
  hasSelection: boolean;
  onBackToList: () => void;
}

/** List, conversation and details side by side; one at a time where the window is narrow. */
export function InboxColumns({
  listLabel,
  leftNode,
  children,
  rightNode,
  isEmpty = false,
  ...shell
}: InboxColumnsProps) {
  return (
    <MobileInboxShell
      {...shell}
      listNode={leftNode}
      feedNode={children}
      detailsNode={rightNode}
      forceFeedPanel={isEmpty}
    >
      <div className={classNames(styles.columns, isEmpty && styles["columns--empty"])}>
        <section className={styles.list} aria-label={listLabel}>
          {leftNode}
        </section>
        <main className={styles.feed}>{children}</main>
        {rightNode && (
          <aside className={styles.details} aria-label="Details">
            {rightNode}
          </aside>
        )}
      </div>
    </MobileInboxShell>
  );
}
