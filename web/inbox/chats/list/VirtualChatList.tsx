import { type KeyboardEvent, type ReactNode, useEffect, useRef, useState } from "react";
import { GroupedVirtuoso, type GroupedVirtuosoHandle } from "react-virtuoso";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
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

const STEPS: Partial<Record<string, (at: number, count: number) => number>> = {
  ArrowDown: (at, count) => Math.min(at + 1, count - 1),
  ArrowUp: (at) => Math.max(at - 1, 0),
  Home: () => 0,
  End: (_, count) => count - 1,
};

/** Saves the virtual list an initial measuring pass. */
const ROW_HEIGHT = 64;

/** Rows rendered immediately, before the list has measured its viewport. */
const FIRST_ROWS = 12;

const COMPONENTS = { Footer: ({ context }: { context?: ReactNode }) => context };

const getRow = (target: EventTarget) => (target instanceof Element ? target.closest<HTMLElement>("[data-row]") : null);

const focusRow = (row: Element) => row.querySelector("button")?.focus();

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
  const container = useRef<HTMLDivElement>(null);
  const awaitedId = useRef<string>(undefined);
  const [focusedId, setFocusedId] = useState<string>();
  const [isScrolled, setIsScrolled] = useState(false);

  const shownIds = groups.flatMap((group) => (group.isUnfolded ? group.chatIds : []));
  // Stable keys let a chat keep its DOM row when it moves. Headers count as rows here.
  const rowKeys = groups.flatMap(({ chatType, chatIds, isUnfolded }) => [
    chatType,
    ...(isUnfolded ? chatIds.map((id) => `${chatType} ${id}`) : []),
  ]);
  const selectedAt = selectedChatId === undefined ? -1 : shownIds.indexOf(selectedChatId);
  const tabStopId =
    focusedId !== undefined && shownIds.includes(focusedId) ? focusedId : shownIds[Math.max(selectedAt, 0)];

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

  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    const step = STEPS[event.key];
    const row = getRow(event.target);
    if (!step || !row || event.defaultPrevented) return;
    event.preventDefault();
    const index = step(shownIds.indexOf(row.dataset.row ?? ""), shownIds.length);
    const target = container.current?.querySelector(`[data-row="${CSS.escape(shownIds[index] ?? "")}"]`);
    if (target) {
      focusRow(target);
    } else {
      awaitedId.current = shownIds[index];
      list.current?.scrollIntoView({ index });
    }
  }

  /** Focuses a row that the keyboard moved to before it was rendered. */
  function handleRowRendered(renderedRow: HTMLElement | null): void {
    if (renderedRow?.dataset.row === undefined || renderedRow.dataset.row !== awaitedId.current) return;
    awaitedId.current = undefined;
    focusRow(renderedRow);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: handles key events that bubble up from the rows.
    <div
      ref={container}
      className={styles.list}
      data-scrolled={isScrolled}
      onKeyDown={handleKeyDown}
      onFocus={({ target }) => setFocusedId(getRow(target)?.dataset.row)}
    >
      <GroupedVirtuoso
        ref={list}
        groupCounts={groups.map((group) => (group.isUnfolded ? group.chatIds.length : 0))}
        computeItemKey={(at) => rowKeys[at] ?? at}
        groupContent={(at) => groups[at] && renderGroupHeader(groups[at])}
        itemContent={(at) => {
          const chatId = shownIds[at];
          return chatId === undefined ? null : (
            <div ref={handleRowRendered} className={styles.row} data-row={chatId}>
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
