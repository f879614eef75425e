import type { ReactNode } from "react";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import styles from "../../chats/layout/ChatsColumnsLayout.module.css";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { MobileInboxShell } from "../../narrow/MobileInboxShell";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";

interface TicketColumnsFrameProps {
  leftNode: ReactNode;
  /** The conversation. */
  children: ReactNode;
  rightNode?: ReactNode;
}

/** List, conversation and details side by side; one at a time where the window is narrow. */
export function TicketColumnsFrame({ leftNode, children, rightNode }: TicketColumnsFrameProps) {
  const ticketId = useOpenTicketId();
  const { viewParam } = useTicketView();
  const { navigateToTicketList } = useTicketNavigation();
  return (
    <DetailsPanelNarrowGate section="tickets" panelId={detailsPanelIds.ticket}>
      <MobileInboxShell
        hasSelection={ticketId !== undefined}
        onBackToList={() => navigateToTicketList(viewParam, { preserveParams: true })}
        listNode={leftNode}
        feedNode={children}
        detailsNode={rightNode}
      >
        <div className={styles.columns}>
          <section className={styles.list} aria-label="Tickets">
            {leftNode}
          </section>
          <main className={styles.feed}>{children}</main>
          {rightNode && <aside className={styles.details}>{rightNode}</aside>}
        </div>
      </MobileInboxShell>
    </DetailsPanelNarrowGate>
  );
}
