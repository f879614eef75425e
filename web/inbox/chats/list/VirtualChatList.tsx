import { clamp } from "es-toolkit";
import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { useEntityNavigation } from "@/routing/shortcuts/use-entity-navigation";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { useRowFocus } from "../../list/use-row-focus";
import { ChatListItem } from "./ChatListItem";
import type { ChatListGroup } from "./use-chat-list-groups";
import { useScrollWindow } from "./use-scroll-window";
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

const HEADER_HEIGHT = 36;
const ROW_HEIGHT = 64;
const ROW_STYLE = { height: ROW_HEIGHT };

/** The list starts at the top if the open chat is among this many rows, and otherwise at that chat. */
const FIRST_ROWS = 12;

const getRowIds = (groups: ShownChatGroup[]) =>
  groups.flatMap(({ chatType, chatIds, isUnfolded }) => [chatType, ...(isUnfolded ? chatIds : [])]);

/** Each group with its visible chats, the offset of its first row, and the height of them all. */
function layOut(groups: ShownChatGroup[]) {
  let height = 0;
  const sections = groups.map((group) => {
    const ids = group.isUnfolded ? group.chatIds : [];
    const top = height + HEADER_HEIGHT;
    height = top + ids.length * ROW_HEIGHT;
    return { group, ids, top };
  });
  return { sections, height };
}

/**
 * A virtualized list of grouped chats with sticky headers. Arrow keys move through all rows. Rows have a fixed height,
 * so nothing is measured, and the first screen does without the virtual list library.
 */
export function VirtualChatList({
  view,
  groups: newestGroups,
  selectedChatId,
  renderGroupHeader,
  footer,
  onEndReached,
  onOpenChat,
}: VirtualChatListProps) {
  const scroller = useRef<HTMLDivElement>(null);
  // Every message reorders the chats, and a row's button closes its chat without asking.
  const groups = useRowsAtRest(newestGroups, getRowIds);
  const { sections, height } = layOut(groups);
  const shownIds = sections.flatMap(({ ids }) => ids);
  const selectedAt = selectedChatId === undefined ? -1 : shownIds.indexOf(selectedChatId);

  /** The scroll position that puts a row right below its sticky header. */
  function getScrollTop(index: number): number {
    let rest = index;
    for (const { ids, top } of sections) {
      if (rest < ids.length) return top + rest * ROW_HEIGHT - HEADER_HEIGHT;
      rest -= ids.length;
    }
    return 0;
  }

  function scrollToRow(index: number, behavior?: ScrollBehavior): void {
    if (!scroller.current) return;
    const { scrollTop, clientHeight } = scroller.current;
    const atTop = getScrollTop(index);
    const atBottom = atTop + HEADER_HEIGHT + ROW_HEIGHT - clientHeight;
    const top = Math.min(Math.max(scrollTop, atBottom), atTop);
    if (top !== scrollTop) scroller.current.scrollTo({ top, behavior });
  }

  const { from, to, scrolledTo } = useScrollWindow(scroller, selectedAt < FIRST_ROWS ? 0 : getScrollTop(selectedAt));
  const stuckAt = sections.findLast(({ top }) => top - HEADER_HEIGHT < scrolledTo)?.top;
  const { tabStopId, containerProps, rowRef } = useRowFocus(shownIds, selectedChatId, scrollToRow);
  useEntityNavigation({ entityIds: shownIds, currentEntityId: selectedChatId, openEntity: onOpenChat });

  // A chat opened from elsewhere, such as a notification, may be anywhere in the list.
  const sightedId = useRef(selectedAt >= 0 ? selectedChatId : undefined);
  const revealRow = useEffectEvent((index: number) => scrollToRow(index, "smooth"));
  useEffect(() => {
    if (selectedAt < 0 || sightedId.current === selectedChatId) return;
    sightedId.current = selectedChatId;
    revealRow(selectedAt);
  }, [selectedChatId, selectedAt]);

  const renderedEnd = to >= height ? height : undefined;
  const notifyEndReached = useEffectEvent(onEndReached);
  useEffect(() => {
    if (renderedEnd !== undefined) notifyEndReached();
  }, [renderedEnd]);

  return (
    <div className={styles.list} {...containerProps}>
      <div ref={scroller} className={styles.scroller} tabIndex={-1}>
        {sections.map(({ group, ids, top }) => {
          const first = clamp(Math.floor((from - top) / ROW_HEIGHT), 0, ids.length);
          const end = clamp(Math.ceil((to - top) / ROW_HEIGHT), 0, ids.length);
          return (
            <div key={group.chatType}>
              <div className={styles.header} style={{ height: HEADER_HEIGHT }} data-stuck={stuckAt === top}>
                {renderGroupHeader(group)}
              </div>
              <div className={styles.rows} style={{ height: ids.length * ROW_HEIGHT, paddingTop: first * ROW_HEIGHT }}>
                {ids.slice(first, end).map((chatId) => (
                  <div key={chatId} ref={rowRef} className={styles.row} style={ROW_STYLE} data-row={chatId}>
                    <ChatListItem
                      chatId={chatId}
                      view={view}
                      isSelected={chatId === selectedChatId}
                      tabIndex={chatId === tabStopId ? 0 : -1}
                      onOpen={onOpenChat}
                    />
                  </div>
                ))}
              </div>
            </div>
          );
        })}
        {footer}
      </div>
    </div>
  );
}
