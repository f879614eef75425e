import type { LoaderFunctionArgs } from "react-router";
import { cacheChatFromSummary } from "@/services/agent-chat/chats/chat-from-summary";
import { getThreadsRequest, prefetchThreadList } from "@/services/agent-chat/threads/thread-lists";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

/** The list nearly always holds the thread. Requested side by side, its events would be downloaded twice. */
async function prefetchThreads(chatId: string, threadId: string): Promise<void> {
  cacheChatFromSummary(chatId);
  await prefetchThreadList(getThreadsRequest(chatId));
  // On a page load the summary has only just arrived.
  cacheChatFromSummary(chatId);
  await threadQuery.prefetch({ chatId, threadId });
}

/** Starts to load the chat's threads, and waits only for the teams, where they aren't known yet. */
export async function chatThreadLoader({
  params: { chatId, threadId },
}: Pick<LoaderFunctionArgs, "params">): Promise<null> {
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  if (chatId && threadId) void prefetchThreads(chatId, threadId);
  if (!groupsQuery.read()) await groupsQuery.prefetch();
  return null;
}
