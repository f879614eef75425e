import type { ReactNode } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { classNames } from "@/design-system/class-names";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { MobileInboxShell } from "../../narrow/MobileInboxShell";
import { ChatModals } from "../modals/ChatModals";
import styles from "./ChatsColumnsLayout.module.css";
import { getListPath } from "./list-path";

interface ChatsColumnsLayoutProps {
  leftNode: ReactNode;
  /** The open chat. */
  children: ReactNode;
  /** The customer details column. */
  rightNode?: ReactNode;
  /** Under which of `detailsPanelIds` the column's width is stored. */
  detailsPanelId?: string;
  /** The view has no chats, so its empty state replaces the list too. */
  isEmpty?: boolean;
}

/** List, open chat and details side by side; one at a time where the window is narrow. */
export function ChatsColumnsLayout({
  leftNode,
  children,
  rightNode,
  detailsPanelId = detailsPanelIds.chat,
  isEmpty = false,
}: ChatsColumnsLayoutProps) {
  const { chatId, threadId } = useParams();
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  const goToList = () => void navigate({ pathname: getListPath(pathname, chatId, threadId), search });

  return (
    <DetailsPanelNarrowGate section="chats" panelId={detailsPanelId}>
      <MobileInboxShell
        hasSelection={Boolean(chatId || threadId)}
        onBackToList={goToList}
        listNode={leftNode}
        feedNode={children}
        detailsNode={rightNode}
        forceFeedPanel={isEmpty}
        persistentNode={<ChatModals />}
      >
        <div className={classNames(styles.columns, isEmpty && styles["columns--empty"])}>
          <section className={styles.list} aria-label="Chats">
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
    </DetailsPanelNarrowGate>
  );
}
