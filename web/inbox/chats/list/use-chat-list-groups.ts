/*
 * Builds the sections of a chat list for a view, with their labels, counts and ids. The live chats
 * are narrowed by the team and AI agent filters, pass through the retention of the displayed chat,
 * and are then filtered by view. Each type that the view allows becomes a group, unless nothing is
 * left in it.
 */
import { ChatType, type ChatViewType } from "@/services/agent-chat/chat.types";
import { filterByView, isChannel } from "@/services/agent-chat/chats/chat-channel";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useAiAgentChatsFilter } from "../ai-agents/use-ai-agent-chats";
import { chatListLabels, getSingleListType } from "../chat-list-labels";
import { useDisplayedChatRetention } from "../displayed-chat-retention";
import { useLiveChats } from "../live-chats";
import { type UnassignedChats, useUnassignedChats } from "../use-unassigned-chats";
import { getMyChatsCount } from "./chat-count-label";
import { formatCompactCount } from "./format-compact-count";
import { ALL_TEAMS, filterByTeam, useTeamFilter } from "./use-team-filter";

export interface ChatListGroup {
  chatType: ChatType;
  label: string;
  /** The count label; a phrase where one number isn't enough. */
  count: string;
  /**
   * Already filtered by view. It can be empty when a team filter is set.
   */
  chatIds: readonly string[];
}

/**
 * The groups appear in this order. AI agent chats aren't among them, so they need a view whose
 * single list type is theirs.
 */
const ALL_GROUPS: ChatType[] = [ChatType.My, ChatType.Queued, ChatType.Unassigned, ChatType.Supervised, ChatType.Other];

function getGroupsOfView(view: ChatViewType): ChatType[] {
  const type = getSingleListType(view);
  return type ? [type] : ALL_GROUPS;
}

export interface ChatListData {
  groups: ChatListGroup[];
  /** Absent in views without unassigned chats. */
  unassigned: UnassignedChats | undefined;
}

/** The groups of chats that a view shows, each with what it holds; empty ones are left out. */
export function useChatListGroups(view: ChatViewType): ChatListData {
  const chats = useLiveChats((all) => all);
  const showsTeams = useInboxChatsStore((state) => state.listMode === ListMode.Detailed);
  const unassigned = useUnassignedChats();
  const filterByAiAgent = useAiAgentChatsFilter();
  const teamId = useTeamFilter();
  // Teammates' chats are a group in the detailed list mode only.
  const types = getGroupsOfView(view).filter((type) => type !== ChatType.Other || showsTeams);
  // The filtered lists go in under the names of their chat types, so the team's chats are looked
  // up as "other".
  const getChatIds = useDisplayedChatRetention({
    ...chats,
    other: filterByTeam(chats.team, teamId),
    ai_agent: filterByAiAgent(chats.ai_agent),
  });

  // The agent's own chats are counted from the live lists and not from chatIds, because active and
  // idle ones are told apart: 3 and 2 give "3 / 2 idle".
  const getCount = (type: ChatType, chatIds: readonly string[]): string => {
    if (type === ChatType.My) {
      const [active, idle] = [chats.activeMy, chats.idleMy].map((ids) => filterByView(ids, view).length);
      return getMyChatsCount(active ?? 0, idle ?? 0);
    }
    // The service's total spans all channels.
    return formatCompactCount(
      type === ChatType.Unassigned && !isChannel(view) ? unassigned.totalFoundChats : chatIds.length,
    );
  };

  const groups = types.flatMap((chatType): ChatListGroup[] => {
    const chatIds = filterByView(getChatIds(chatType), view);
    // A group that its filter has emptied keeps its header, where the filter can be changed.
    const isFiltered = chatType === ChatType.Other && teamId !== ALL_TEAMS;
    if (chatIds.length === 0 && !isFiltered) return [];
    return [{ chatType, label: chatListLabels.groups[chatType], count: getCount(chatType, chatIds), chatIds }];
  });
  // Follows the view's types and not its groups, so it is present even when the unassigned group
  // is empty and left out.
  return { groups, unassigned: types.includes(ChatType.Unassigned) ? unassigned : undefined };
}
