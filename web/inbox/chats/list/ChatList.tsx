/*
 * Connects the chats of a view to the virtual list. Groups and the loading state of unassigned
 * chats come from one hook in ChatList; OpenableChats adds selection and folding and passes
 * everything to VirtualChatList, which calls back for headers, for opening a chat and for reaching
 * the end. On a wide layout an effect also opens the first chat, as soon as the router is idle.
 */
import { useCallback, useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { silence } from "@/design-system/focus/typing";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { useLatest } from "@/foundation/react/use-latest";
import { useFirstScreenHold } from "@/routing/first-screen/use-first-screen-hold";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { useRouterState } from "@/routing/use-router-state";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { focusMessageBox } from "@/stores/message-boxes";
import { useIsInboxMobile } from "../../narrow/inbox-mobile-context";
import { usePickFromQueueShortcut } from "../actions/use-pick-from-queue-shortcut";
import { getSingleListType } from "../chat-list-labels";
import { useChatSelection } from "../use-chat-selection";
import type { UnassignedChats } from "../use-unassigned-chats";
import { ChatGroupHeader } from "./ChatGroupHeader";
import styles from "./ChatList.module.css";
import { ChatListSkeleton } from "./ChatListSkeleton";
import { type ChatListData, useChatListGroups } from "./use-chat-list-groups";
import { useCollapsibleChatGroups } from "./use-collapsible-chat-groups";
import { VirtualChatList } from "./VirtualChatList";

function UnassignedChatsStatus({ isFetchingNextPage, retry }: UnassignedChats) {
  // A retry wins over the loader, even while a page is being fetched. With neither there is no
  // footer at all.
  if (!retry && !isFetchingNextPage) return null;
  return (
    <div className={styles.footer}>
      {retry ? (
        <>
          <Text size="sm" role="alert">
            Couldn't load unassigned chats.
          </Text>
          <Button size="sm" onClick={retry}>
            Try again
          </Button>
        </>
      ) : (
        <Loader size="sm" />
      )}
    </div>
  );
}

interface ChatListProps {
  view: ChatViewType;
  /** Opens by itself if the layout is wide enough; absent while a chat is open. */
  firstChatId: string | undefined;
}

/** The chats of a view. */
export function ChatList(props: ChatListProps) {
  return <OpenableChats {...props} {...useChatListGroups(props.view)} />;
}

/** Apart from the list's data, which a click on a chat leaves as it is. */
function OpenableChats({ view, firstChatId, groups, unassigned }: ChatListProps & ChatListData) {
  usePickFromQueueShortcut(view);
  const { selectedChatId, openChat } = useChatSelection(view);
  const { isUnfolded, toggle } = useCollapsibleChatGroups(groups, selectedChatId);
  const isMobile = useIsInboxMobile();
  // A view with a single list can't be folded: its group counts as unfolded whatever isUnfolded
  // returns, and its header gets no toggle.
  const isSingle = getSingleListType(view) !== undefined;

  // Depends on the same layout and first chat as the effect below: on mobile no chat opens by
  // itself, so there is nothing to hold for.
  useFirstScreenHold(!isMobile && firstChatId !== undefined);
  const isLeaving = useIsLeaving();
  // Stays false without a first chat, so the selected value doesn't flip with navigations that
  // make no difference here.
  const canOpenFirst = useRouterState(({ navigation }) => Boolean(firstChatId) && navigation.state === "idle");
  useEffect(() => {
    // A busy router only delays the opening, since the effect runs again when canOpenFirst turns
    // true. isLeaving is a function, so it answers for the moment the effect runs, not for the
    // last render.
    if (isMobile || !firstChatId || !canOpenFirst || isLeaving()) return;
    silence();
    // Replaces the history entry; otherwise going back would lead to the view without a chat,
    // where this effect would open the first one again.
    openChat(firstChatId, { replace: true });
  }, [isMobile, firstChatId, openChat, canOpenFirst, isLeaving]);

  // Read through a ref, so that a changed selection doesn't by itself give the memoized rows a new
  // onOpen and re-render them all.
  const openId = useLatest(selectedChatId);
  const chooseChat = useCallback(
    (chatId: string) => {
      if (chatId === openId.current) focusMessageBox();
      else openChat(chatId);
    },
    [openId, openChat],
  );

  const footer = unassigned && <UnassignedChatsStatus {...unassigned} />;
  // Without groups the footer stands alone, so a failed first load still offers its retry. The
  // skeleton shows only while unassigned chats load; a view without them renders nothing.
  if (groups.length === 0) return unassigned?.isLoading ? <ChatListSkeleton /> : footer;
  return (
    <VirtualChatList
      key={view}
      view={view}
      groups={groups.map((group) => ({ ...group, isUnfolded: isSingle || isUnfolded(group.chatType) }))}
      selectedChatId={selectedChatId}
      renderGroupHeader={(group) => (
        <ChatGroupHeader
          group={group}
          isUnfolded={group.isUnfolded}
          onToggle={isSingle ? undefined : () => toggle(group.chatType)}
        />
      )}
      footer={footer}
      onEndReached={unassigned?.fetchNextPage ?? noop}
      onOpenChat={chooseChat}
    />
  );
}
