import { type ReactNode, useEffect, useRef, useState } from "react";
import { GroupedVirtuoso, type GroupedVirtuosoHandle } from "react-virtuoso";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { useRowFocus } from "../../list/use-row-focus";
import { ChatListItem } from "./ChatListItem";
import type { ChatListGroup } from "./use-chat-list-groups";
import styles from "./VirtualChatList.module.css";

export interface ShownChatGroup extends ChatListGroup {
  /** A collapsed group shows only its header. */
  isUnfolded: boolean;
}

interface VirtualChatListProps {
  view: ChatViewType;
  groups: ShownChatGroup[];
  selectedChatId: string | undefined;
  renderGroupHeader: (group: ShownChatGroup) => ReactNode;
  footer?: ReactNode;
  onEndReached: () => void;
  onOpenChat: (chatId: string) => void;
}

/** Saves the virtual list an initial measuring pass. */
const ROW_HEIGHT = 64;

/** Rows rendered immediately, before the list has measured its viewport. */
const FIRST_ROWS = 12;

const COMPONENTS = { Footer: ({ context }: { context?: ReactNode }) => context };

/** A virtualized list of grouped chats with sticky headers. Arrow keys move through all rows. */
export function VirtualChatList({
  view,
  groups,
  selectedChatId,
  renderGroupHeader,
  footer,
  onEndReached,
  onOpenChat,
}: VirtualChatListProps) {
  const list = useRef<GroupedVirtuosoHandle>(null);
  const [isScrolled, setIsScrolled] = useState(false);

  const shownIds = groups.flatMap((group) => (group.isUnfolded ? group.chatIds : []));
  // Stable keys let a chat keep its DOM row when it moves. Headers count as rows here.
  const rowKeys = groups.flatMap(({ chatType, chatIds, isUnfolded }) => [
    chatType,
    ...(isUnfolded ? chatIds.map((id) => `${chatType} ${id}`) : []),
  ]);
  const selectedAt = selectedChatId === undefined ? -1 : shownIds.indexOf(selectedChatId);
  const { tabStopId, containerProps, rowRef } = useRowFocus(shownIds, selectedChatId, (index) =>
    list.current?.scrollIntoView({ index }),
  );

  const [start] = useState(() =>
    selectedAt < FIRST_ROWS
      ? { initialItemCount: Math.min(FIRST_ROWS, shownIds.length + groups.length) }
      : { initialTopMostItemIndex: selectedAt },
  );

  // A chat opened from elsewhere, such as a notification, may be anywhere in the list.
  const sightedId = useRef(selectedAt >= 0 ? selectedChatId : undefined);
  useEffect(() => {
    if (selectedAt < 0 || sightedId.current === selectedChatId) return;
    sightedId.current = selectedChatId;
    list.current?.scrollIntoView({ index: selectedAt, behavior: "smooth" });
  }, [selectedChatId, selectedAt]);

  return (
    <div className={styles.list} data-scrolled={isScrolled} {...containerProps}>
      <GroupedVirtuoso
        ref={list}
        groupCounts={groups.map((group) => (group.isUnfolded ? group.chatIds.length : 0))}
        computeItemKey={(at) => rowKeys[at] ?? at}
        groupContent={(at) => groups[at] && renderGroupHeader(groups[at])}
        itemContent={(at) => {
          const chatId = shownIds[at];
          return chatId === undefined ? null : (
            <div ref={rowRef} className={styles.row} data-row={chatId}>
              <ChatListItem
                chatId={chatId}
                view={view}
                isSelected={chatId === selectedChatId}
                tabIndex={chatId === tabStopId ? 0 : -1}
                onOpen={onOpenChat}
              />
            </div>
          );
        }}
        {...start}
        defaultItemHeight={ROW_HEIGHT}
        increaseViewportBy={200}
        endReached={onEndReached}
        atTopStateChange={(isAtTop) => setIsScrolled(!isAtTop)}
        components={COMPONENTS}
        context={footer}
        tabIndex={-1}
      />
    </div>
  );
}
