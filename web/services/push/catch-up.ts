import { difference } from "es-toolkit";
import { whenIdle } from "@/foundation/async/when-idle";
import { retryUntilDone } from "@/foundation/http/retry-until-done";
import { catchUpOn, type PushedResource } from "@/foundation/query/catch-up";
import { isFreshQuery } from "@/foundation/query/single-query";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { accountsKeys } from "../accounts/accounts.keys";
import { accountsQuery } from "../accounts/accounts.list";
import { ACTIVE_CHATS_REQUEST, ensureOpenChats, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { chatsKeys } from "../agent-chat/chats/chats.keys";
import { routingStatusesQuery } from "../agent-chat/routing-status/routing-status";
import { releaseClosedChatsSoon } from "../agent-chat/threads/release-events";
import { aiAgentsKeys, isAiAgentKey } from "../ai-agents/agents/agents.keys";
import { aiAgentsQuery, forgetAiAgent } from "../ai-agents/agents/agents.list";
import { agentsQuery } from "../configuration/agents/agents.list";
import { botsKeys } from "../configuration/agents/bots.keys";
import { allBotsQuery, botsQuery } from "../configuration/agents/bots.list";
import { forgetAgent } from "../configuration/agents/forget-agent";
import { cannedResponsesKeys } from "../configuration/canned-responses/canned-responses.keys";
import { customerBansKeys } from "../configuration/customer-bans.keys";
import { getUserGroupIds } from "../configuration/groups/get-user-group-ids";
import { groupsQuery, removeGroup } from "../configuration/groups/groups.list";
import { CDP_API } from "../customer-data/cdp-api.constants";
import { tokenInfoQuery } from "../permissions/token-info.get";
import { endThread } from "./chat-deactivated";
import { forgetServedChats } from "./forget-served-chats";
import { syncUnseenChats } from "./sync-unseen-chats";
import { forgetBot } from "./team-pushes";

const OWN_ACCOUNT = { key: accountsKeys.get(ME), ensure: () => accountQuery.ensure() };

/** What the agent chat's pushes keep current, besides teams and chat lists. A new push handler adds its resource here. */
const PUSHED_RESOURCES: PushedResource[] = [
  { prefix: chatsKeys.chatsPrefix },
  { prefix: chatsKeys.listArchivesPrefix },
  { prefix: chatsKeys.hasArchivedChats },
  { prefix: OWN_ACCOUNT.key, lists: [OWN_ACCOUNT, accountsQuery] },
  // A new role comes with other rights.
  { prefix: tokenInfoQuery.options.queryKey },
  { prefix: agentsQuery.key, lists: [agentsQuery], forget: forgetAgent },
  { prefix: botsKeys.base, lists: [botsQuery, allBotsQuery], forget: forgetBot },
  { prefix: aiAgentsKeys.list, lists: [aiAgentsQuery], isWanted: isAiAgentKey, forget: forgetAiAgent },
  { prefix: routingStatusesQuery.key, lists: [routingStatusesQuery] },
  { prefix: cannedResponsesKeys.lists },
  { prefix: customerBansKeys.list },
  { prefix: [CDP_API] },
];

const TEAMS: PushedResource = { prefix: groupsQuery.key, lists: [groupsQuery], forget: removeGroup };

const readOpenChatIds = (): string[] => getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST));

const CHAT_LISTS: PushedResource = {
  prefix: chatsKeys.listChatsPrefix,
  lists: [{ key: chatsKeys.listChats(ACTIVE_CHATS_REQUEST), ensure: ensureOpenChats }],
};

/** A chat that is no longer among the open ones has ended, unless its summary has been fetched and says otherwise. */
function endMissedChat(chatId: string): void {
  const thread = chatSummaryQuery.read(chatId)?.last_thread_summary;
  if (!thread || (thread.active && isFreshQuery(chatSummaryQuery.getKey(chatId)))) return;
  endThread(chatId, thread.id);
}

async function catchUpOnChatLists(signal: AbortSignal): Promise<void> {
  const earlierIds = readOpenChatIds();
  await catchUpOn(CHAT_LISTS, signal);
  // Fetches the list where none has ever been on screen.
  const isListed = await retryUntilDone(ensureOpenChats, signal);
  // The lists no longer name a chat that has closed meanwhile.
  const chatId = useInboxChatsStore.getState().currentlyDisplayedChat?.chatId;
  if (chatId) await retryUntilDone(() => chatSummaryQuery.ensure(chatId), signal);
  if (isListed) difference(earlierIds, readOpenChatIds()).forEach(endMissedChat);
  forgetServedChats();
  releaseClosedChatsSoon();
}

/** An agent who has joined or left a team sees other chats. Only then do the lists wait for the teams. */
async function catchUpOnTeams(signal: AbortSignal): Promise<void> {
  const before = getUserGroupIds().join();
  await catchUpOn(TEAMS, signal);
  if (getUserGroupIds().join() !== before) await catchUpOnChatLists(signal);
}

/** Nobody knows what has happened without a connection: what is on screen is fetched now, all else when next read. */
export async function catchUpAfterReconnect(signal: AbortSignal): Promise<void> {
  useInboxChatsStore.getState().clearAllSneakPeeks();
  await Promise.all([
    catchUpOnTeams(signal),
    catchUpOnChatLists(signal),
    ...PUSHED_RESOURCES.map((resource) => catchUpOn(resource, signal)),
  ]);
}

/** The first screen was fetched while the socket was still connecting, which is an outage like any other. */
export async function catchUpAfterStart(signal: AbortSignal): Promise<void> {
  await whenIdle();
  await catchUpAfterReconnect(signal);
  if (signal.aborted) return;
  const chatIds = getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST));
  syncUnseenChats(chatIds.map(chatSummaryQuery.read).filter((summary) => summary !== undefined));
}
