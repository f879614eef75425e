/*
 * Shows the panel that `activePanel` names and unmounts the others, so state inside them is lost
 * on a switch. The list can be an exception: with `keepListMounted` it stays in the tree and only
 * gets the `hidden` attribute.
 */
import type { ReactNode } from "react";
import styles from "./MobileInboxPanels.module.css";
import type { InboxPanel } from "./use-narrow-layout";

interface MobileInboxPanelsProps {
  activePanel: InboxPanel;
  listNode: ReactNode;
  feedNode: ReactNode;
  detailsNode?: ReactNode;
  /** Keeps the list mounted behind the other panels, preserving its state. */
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
        <main className={styles.panel} hidden={!isListActive}>
          {listNode}
        </main>
      )}
      {activePanel === "feed" && <main className={styles.panel}>{feedNode}</main>}
      {activePanel === "details" && <main className={styles.panel}>{detailsNode}</main>}
    </>
  );
}
