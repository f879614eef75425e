import { noop } from "@/foundation/async/noop";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ACTIVE_CHATS_REQUEST, prefetchChatList } from "@/services/agent-chat/chats/chat-lists";
import { authService } from "@/services/auth/auth.instance";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";

async function startChatLists(): Promise<void> {
  // Any earlier, the composer's code would compete with the list for the network. The message box reports a failure.
  prefetchChatList(ACTIVE_CHATS_REQUEST)
    .then(() => import("@/composer/chat/ChatComposer"))
    .catch(noop);
  await prefetchUnassignedChats();
}

/** Also loads the bots and teams, by which chats are told apart. */
export async function prefetchUnassignedChats(): Promise<void> {
  void allBotsQuery.prefetch();
  await Promise.all([accountQuery.ensure(), groupsQuery.prefetch()]);
  await prefetchChatList(getUnassignedChatsRequest());
}

/** Prefetches the lists while the screen's code loads. Errors surface when the screen runs the same queries. */
export async function chatListsLoader(): Promise<null> {
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  if (await authService().getAccessToken()) startChatLists().catch(noop);
  return null;
}
