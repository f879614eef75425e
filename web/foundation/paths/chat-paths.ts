import { AppPaths } from "./location-paths";

/** Where the chat inbox opens, and where it returns to when a chat can't be shown. */
export const ALL_CHATS_PATH = `${AppPaths.chats.chats}/all`;

/** The path of a chat list, of a chat on it, or of one of the chat's threads. */
export function getChatPath(view: string, chatId?: string, threadId?: string): string {
  const segments = [view, chatId, threadId].filter((segment) => segment !== undefined);
  return [AppPaths.chats.chats, ...segments.map(encodeURIComponent)].join("/");
}
