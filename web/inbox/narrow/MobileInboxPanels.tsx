import type { ReactNode } from "react";
import styles from "./MobileInboxPanels.module.css";
import type { InboxPanel } from "./use-narrow-layout";

interface MobileInboxPanelsProps {
  activePanel: InboxPanel;
  listNode: ReactNode;
  feedNode: ReactNode;
  detailsNode?: ReactNode;
  /** Keeps the list behind the others, with what it has loaded. */
  keepListMounted?: boolean;
}

export function MobileInboxPanels({
  activePanel,
  listNode,
  feedNode,
  detailsNode,
  keepListMounted = false,
}: MobileInboxPanelsProps) {
  const isListActive = activePanel === "list";
  return (
    <>
      {(isListActive || keepListMounted) && (
        <div className={styles.panel} hidden={!isListActive}>
          {listNode}
        </div>
      )}
      {activePanel === "feed" && <div className={styles.panel}>{feedNode}</div>}
      {activePanel === "details" && <div className={styles.panel}>{detailsNode}</div>}
    </>
  );
}
