import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { canSeeChat } from "../team/teammates";
import { getThreads, type StoredChat, type StoredThread } from "./stored-chat";

interface ChatRequest {
  workspace: Workspace;
  agent: ConfigurationAgent;
}

/** Throws unless the chat exists and the caller may see it. */
export function findChat({ workspace, agent }: ChatRequest, id: string): StoredChat {
  const chat = found(workspace.chats.get(id), "Chat");
  if (!canSeeChat(workspace, agent.id, chat)) throw forbidden("The chat belongs to other teams");
  return chat;
}

/** As `findChat`, for actions that only users of the chat may take. */
export function findOwnChat(request: ChatRequest, id: string): StoredChat {
  const chat = findChat(request, id);
  if (!chat.users.some((user) => user.id === request.agent.id && user.present)) {
    throw forbidden("Requester is not user of the chat");
  }
  return chat;
}

/** Without an id, returns the newest thread. */
export const findThread = (chat: StoredChat, threadId: string | undefined): StoredThread =>
  threadId === undefined
    ? chat.thread
    : found(
        getThreads(chat).find(({ id }) => id === threadId),
        "Thread",
      );
