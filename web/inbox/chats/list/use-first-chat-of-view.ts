import { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { filterByView } from "@/services/agent-chat/chats/chat-channel";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useAiAgentChatsFilter } from "../ai-agents/use-ai-agent-chats";
import { getSingleListType } from "../chat-list-labels";
import { useLiveChats } from "../live-chats";
import { isSampleChatOfTeammate } from "../sample-chat-access";
import { useKnowsUnassignedChats } from "../use-unassigned-chats";

interface FirstChat {
  firstChatId: string | undefined;
  /** It depends on unassigned chats that are loading or have failed to. */
  isResolving: boolean;
}

/** A chat that leads back to the list must not open by itself, or that would never end. */
function findFirst(ids: readonly string[]): string | undefined {
  return ids.find((id) => {
    const chat = chatSummaryQuery.read(id);
    return !chat || !isSampleChatOfTeammate(chat);
  });
}

/** The chat that a view opens with. Once a chat is open there is none, so that its callers don't follow the order. */
export function useFirstChatOfView(view: ChatViewType, openChatId: string | undefined): FirstChat {
  const showsTeams = useInboxChatsStore((state) => state.listMode === ListMode.Detailed);
  const knowsUnassigned = useKnowsUnassignedChats();
  const type = getSingleListType(view);
  const filterByAiAgent = useAiAgentChatsFilter();
  const firstChatId = useLiveChats((chats) => {
    if (openChatId) return;
    if (type === ChatType.AiAgent) return findFirst(filterByAiAgent(chats.ai_agent));
    if (type) return findFirst(chats[type]);
    const team = view === ChatViewType.All && showsTeams ? chats.team : [];
    for (const ids of [chats.my, chats.queued, chats.supervised, chats.unassigned, team]) {
      const firstId = findFirst(filterByView(ids, view));
      if (firstId) return firstId;
    }
  });
  const needsUnassigned = !type || type === "unassigned";
  return {
    firstChatId,
    isResolving: !openChatId && firstChatId === undefined && needsUnassigned && !knowsUnassigned,
  };
}
