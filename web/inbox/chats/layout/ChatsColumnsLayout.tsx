import type { ReactNode } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { InboxColumns } from "../../narrow/InboxColumns";
import { getListPath } from "./list-path";

const ChatModals = lazyWhenOnline(async () => (await import("../modals/ChatModals")).ChatModals);

interface ChatsColumnsLayoutProps {
  listLabel?: string;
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
  listLabel = "Chats",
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
      <InboxColumns
        listLabel={listLabel}
        hasSelection={Boolean(chatId || threadId)}
        onBackToList={goToList}
        leftNode={leftNode}
        rightNode={rightNode}
        isEmpty={isEmpty}
        persistentNode={
          <Deferred>
            <ChatModals />
          </Deferred>
        }
      >
        {children}
      </InboxColumns>
    </DetailsPanelNarrowGate>
  );
}
