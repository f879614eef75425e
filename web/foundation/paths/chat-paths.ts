import { AppPaths } from "./location-paths";

/** Where the chat inbox opens, and where it returns to when a chat can't be shown. */
export const ALL_CHATS_PATH = `${AppPaths.chats.chats}/all`;

const join = (base: string, ...segments: (string | undefined)[]) =>
  [base, ...segments.filter((segment) => segment !== undefined).map(encodeURIComponent)].join("/");

/** The path of a chat list, of a chat on it, or of one of the chat's threads. */
export function getChatPath(view: string, chatId?: string, threadId?: string): string {
  return join(view === "active" ? AppPaths.aiAgents.base : AppPaths.chats.chats, view, chatId, threadId);
}

/** As `getChatPath`, for the open chats of one AI agent, or of all without an id. */
export function getAiAgentChatsPath(agentId?: string, chatId?: string, threadId?: string): string {
  return join(AppPaths.aiAgents.base, agentId, "active", chatId, threadId);
}

/** The screen that invites the user to set up a messaging channel. */
export const getChannelPromoPath = (channel: string): string => join("/inbox/channel-promo", channel);
