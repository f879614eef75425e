import { mapValues } from "es-toolkit";
import { useSyncExternalStore } from "react";
import { shallow as shallowEqual } from "zustand/shallow";
import { singleton } from "@/foundation/config/singleton";
import { type KeyPattern, subscribeToCacheChanges } from "@/foundation/query/cache-changes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { type ChatSummary, ChatType, ThreadState } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "@/services/agent-chat/chats/chat-lists";
import { isClosedUnassigned } from "@/services/agent-chat/chats/chat-relation";
import {
  getThreadState,
  hasUnseenChatEvents,
  hasUserAccessToCurrentChatGroup,
  isLive,
} from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { chatTypeFor, isWaiting } from "@/services/agent-chat/chats/chat-type";
import { getViewOfChatType } from "@/services/agent-chat/chats/chat-type-view";
import { chatsKeys } from "@/services/agent-chat/chats/chats.keys";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { getUserGroupIds } from "@/services/configuration/groups/get-user-group-ids";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { CHAT_ORDERS } from "./chat-order";

type Ids = readonly string[];

/**
 * The ids of the agent's chats, grouped by relation and in list order, plus some derived subsets. An array keeps its
 * identity while its ids are unchanged.
 */
export type LiveChats = Readonly<
  Record<
    | ChatType
    /** The agent's own open chats, and the inactive ones among them. */
    | "activeMy"
    | "idleMy"
    /** Chats with something that the agent hasn't seen yet. */
    | "unseenMy"
    | "unseenSupervised"
    /** Chats of the agent's teams that teammates and AI agents answer. */
    | "team",
    Ids
  >
>;

const WATCHED: KeyPattern[] = [
  chatsKeys.listChatsChatSummary(null),
  accountsKeys.get(null),
  botsKeys.get(null),
  groupsKeys.list,
  groupsKeys.get(null),
];

/** The unassigned chats of both sort orders, so that reversing the list immediately shows what is already cached. */
export function readUnassignedChatIds(): string[] {
  return (["asc", "desc"] as const).flatMap((order) =>
    getListedChatIds(readChatList(getUnassignedChatsRequest(order))),
  );
}

function groupChats(): Record<ChatType, ChatSummary[]> {
  const agentId = getCurrentAgentEmail() ?? "";
  const teamIds = getUserGroupIds();
  const leaving = new Set(useInboxChatsStore.getState().chatsInPotentialTransfer);
  const groups = mapValues(CHAT_ORDERS, (): ChatSummary[] => []);

  function isListed(summary: ChatSummary, type: ChatType): boolean {
    if (type === ChatType.My || type === ChatType.Supervised) return true;
    if (!hasUserAccessToCurrentChatGroup(summary, teamIds)) return false;
    // Between two assignees, a chat seems to wait for one.
    if (isWaiting(type) && leaving.has(summary.id)) return false;
    return type !== ChatType.Unassigned || isLive(summary) || isClosedUnassigned(summary);
  }

  for (const id of new Set([...getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST)), ...readUnassignedChatIds()])) {
    const summary = chatSummaryQuery.read(id);
    if (!summary) continue;
    const type = chatTypeFor(summary, agentId);
    if (isListed(summary, type)) groups[type].push(summary);
  }
  return groups;
}

function collectLiveChats(): LiveChats {
  const agentId = getCurrentAgentEmail() ?? "";
  const { viewOrder } = useInboxChatsStore.getState();
  function sort(chats: ChatSummary[], type: ChatType): ChatSummary[] {
    const direction = viewOrder[getViewOfChatType(type)] === "asc" ? 1 : -1;
    return chats.sort((a, b) => CHAT_ORDERS[type](a, b, direction));
  }
  const groups = mapValues(groupChats(), sort);
  const getIds = (chats: ChatSummary[]) => chats.map((summary) => summary.id);
  const isUnseen = (summary: ChatSummary) => hasUnseenChatEvents(summary, agentId);
  const isIn = (state: ThreadState) => (summary: ChatSummary) => getThreadState(summary) === state;
  return {
    ...mapValues(groups, getIds),
    activeMy: getIds(groups.my.filter(isIn(ThreadState.Active))),
    idleMy: getIds(groups.my.filter(isIn(ThreadState.Idle))),
    unseenMy: getIds(groups.my.filter(isUnseen)),
    unseenSupervised: getIds(groups.supervised.filter(isUnseen)),
    team: getIds(sort([...groups.other, ...groups.ai_agent], ChatType.Other)),
  };
}

const isSame = (a: Ids, b: Ids) => a.length === b.length && a.every((id, at) => id === b[at]);

function keepSameArrays(next: LiveChats, last: LiveChats): LiveChats {
  const kept = mapValues(next, (ids, name) => (isSame(ids, last[name]) ? last[name] : ids));
  return shallowEqual(kept, last) ? last : kept;
}

/** Throttles updates, since faster reordering is unreadable. The first change after a pause shows immediately. */
const NOTIFY_INTERVAL = 200;

/**
 * A thousand chats can change a hundred times a second, with several lists and counters subscribed. So they share one
 * snapshot, computed lazily after a change, and notifications are batched.
 */
const liveChats = singleton(() => {
  const listeners = new Set<() => void>();
  let notifyTimer: ReturnType<typeof setTimeout> | undefined;
  let notifiedAt = 0;
  let last: LiveChats | undefined;
  let isStale = true;

  function read(): LiveChats {
    if (last && !isStale) return last;
    const next = collectLiveChats();
    last = last ? keepSameArrays(next, last) : next;
    isStale = false;
    return last;
  }

  function cancelNotification(): void {
    clearTimeout(notifyTimer);
    notifyTimer = undefined;
  }

  function notifyListeners(): void {
    notifyTimer = undefined;
    notifiedAt = performance.now();
    for (const listener of [...listeners]) listener();
  }

  /** In two tasks, between which a key can be handled. */
  function sortThenNotify(): void {
    read();
    notifyTimer = setTimeout(notifyListeners);
  }

  function onChange(): void {
    isStale = true;
    if (listeners.size === 0) return;
    notifyTimer ??= setTimeout(sortThenNotify, Math.max(0, notifiedAt + NOTIFY_INTERVAL - performance.now()));
  }

  // Watched without subscribers too: the components of the first render all read before any of them subscribes.
  for (const pattern of WATCHED) subscribeToCacheChanges(queryClient().getQueryCache(), pattern, onChange);
  useInboxChatsStore.subscribe((state, previous) => {
    const hasChanged =
      state.viewOrder !== previous.viewOrder ||
      state.recentlyVisitedChats !== previous.recentlyVisitedChats ||
      state.chatsInPotentialTransfer !== previous.chatsInPotentialTransfer;
    if (!hasChanged) return;
    // Skip the throttle: the agent expects to see the effect of their action.
    cancelNotification();
    notifiedAt = 0;
    onChange();
  });

  return {
    read,
    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
        if (listeners.size === 0) cancelNotification();
      };
    },
  };
});

/** The lists as they are now, for code outside components. */
export const readLiveChats = (): LiveChats => liveChats().read();

/** Selects ids or counts from the live chats. The selector must not create new arrays. */
export function useLiveChats<Selection>(select: (chats: LiveChats) => Selection): Selection {
  return useSyncExternalStore(liveChats().subscribe, () => select(liveChats().read()));
}
