import type { LoaderFunctionArgs } from "react-router";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { groupsQuery } from "@/services/configuration/groups/groups.list";

/** Starts to load the thread, and waits only for the teams, where they aren't known yet. */
export async function chatThreadLoader({
  params: { chatId, threadId },
}: Pick<LoaderFunctionArgs, "params">): Promise<null> {
  if (chatId && threadId) void threadQuery.prefetch({ chatId, threadId });
  if (!groupsQuery.read()) await groupsQuery.prefetch();
  return null;
}
