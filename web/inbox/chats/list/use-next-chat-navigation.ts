import { useEffect, useState } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { useLatest } from "@/foundation/react/use-latest";
import { useIsLeaving } from "@/routing/use-is-leaving";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { filterByView } from "@/services/agent-chat/chats/chat-channel";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useAiAgentChatsFilter } from "../ai-agents/use-ai-agent-chats";
import { getSingleListType } from "../chat-list-labels";
import { type LiveChats, readLiveChats, useLiveChats } from "../live-chats";
import { getChatPathInView } from "../use-chat-selection";
import { chooseNextChat, createListMemory } from "./next-chat";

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
  const { agentId } = useParams();
  const filterByAiAgent = useAiAgentChatsFilter();
  const chats = useLiveChats((all) => all);
  const [memory, setMemory] = useState(() => ({ view, ...createListMemory() }));
  if (memory.view !== view) setMemory({ view, ...createListMemory() });

  useEffect(() => memory.update(getOrder(view, chats)), [memory, view, chats]);

  const goOn = useLatest((chatId: string) => {
    const store = useInboxChatsStore.getState();
    if (store.currentlyDisplayedChat?.chatId === chatId) store.removeCurrentlyDisplayedChat();
    else if (store.currentlyDisplayedChat) return;
    if (isLeaving()) return;

    // The event can fire before this list has re-rendered with the change.
    const ids = filterByAiAgent(getOrder(view, readLiveChats()));
    memory.update(ids);
    const nextId = chooseNextChat(chatId, ids, memory.takeOrder(chatId));
    void navigate({ pathname: getChatPathInView(view, nextId, agentId), search });
  });

  useEffect(
    () => eventBus().on(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, ({ chatId }) => goOn.current(chatId)),
    [goOn],
  );
}
