import { useEffect, useEffectEvent, useRef } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { endSentence, silence } from "@/design-system/focus/typing";
import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { useIsLeaving } from "@/routing/use-is-leaving";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { filterByView } from "@/services/agent-chat/chats/chat-channel";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isBeingLeft } from "@/stores/message-boxes";
import { useAiAgentChatsFilter } from "../ai-agents/use-ai-agent-chats";
import { getSingleListType } from "../chat-list-labels";
import { type LiveChats, readLiveChats, useLiveChats } from "../live-chats";
import { getChatPathInView } from "../use-chat-selection";
import { chooseNextChat } from "./next-chat";

function getOrder(view: ChatViewType, chats: LiveChats): readonly string[] {
  const type = getSingleListType(view);
  return type
    ? chats[type]
    : filterByView([...chats.my, ...chats.queued, ...chats.unassigned, ...chats.supervised], view);
}

/** Opens the next chat in the list when the current one is closed or taken away. */
export function useNextChatNavigation(view: ChatViewType): void {
  const navigate = useNavigate();
  const isLeaving = useIsLeaving();
  const { search } = useLocation();
  const { agentId, chatId: openChatId } = useParams();
  const filterByAiAgent = useAiAgentChatsFilter();
  const chats = useLiveChats((all) => all);
  // The open chat has usually left its place by the time of the event, so its last one is remembered. One of the agent's own
  // is followed by the next of them, also after it has gone on to a team's queue in the same list.
  const lastOrder = useRef<readonly string[]>(undefined);
  const lastOwnOrder = useRef<readonly string[]>(undefined);
  useEffect(() => {
    const ids = getOrder(view, chats);
    if (!openChatId || !ids.includes(openChatId)) return;
    lastOrder.current = ids;
    if (chats.my.includes(openChatId)) lastOwnOrder.current = chats.my;
  }, [view, chats, openChatId]);

  const goOn = useEffectEvent((chatId: string) => {
    // An action on another row leaves the agent in their chat or, in a narrow window, on the list.
    if (chatId !== openChatId || isLeaving()) return;
    if (isBeingLeft(chatId)) endSentence();
    else silence();
    useInboxChatsStore.getState().removeCurrentlyDisplayedChat();

    // The event can fire before this list has re-rendered with the change.
    const ids = filterByAiAgent(getOrder(view, readLiveChats()));
    const orderBefore = lastOwnOrder.current?.includes(chatId) ? lastOwnOrder.current : lastOrder.current;
    const nextId = chooseNextChat(chatId, ids, orderBefore);
    void navigate({ pathname: getChatPathInView(view, nextId, agentId), search });
  });

  useEffect(() => eventBus().on(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, ({ chatId }) => goOn(chatId)), []);
}
