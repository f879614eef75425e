import { isFinal } from "@/foundation/http/api-error";
import { subscribeToCacheChanges } from "@/foundation/query/cache-changes";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatSummary } from "../chat.types";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { chatsKeys } from "../chats/chats.keys";

/** Reads whether an action has had its effect. An agent who may no longer see the chat has handed it over. */
export const findEffect = (chatId: string, hasChanged: (chat: ChatSummary) => boolean): Promise<boolean> =>
  chatSummaryQuery.fetch(chatId).then(hasChanged, isFinal);

/** The push may be lost with the socket; the catch-up then brings the change. */
const TIMEOUT = 2000;

/**
 * Resolves once the cached chat shows the effect of an action. The pushes come after the response, and navigating any
 * earlier would open a list that the chat hasn't left or joined yet.
 */
export function waitForChat(chatId: string, hasChanged: (chat: ChatSummary) => boolean): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(finish, TIMEOUT);
    const stop = subscribeToCacheChanges(queryClient().getQueryCache(), chatsKeys.listChatsChatSummary(null), check);
    function finish(): void {
      clearTimeout(timer);
      stop();
      resolve();
    }
    function check(): void {
      const chat = chatSummaryQuery.read(chatId);
      if (!chat || hasChanged(chat)) finish();
    }
    check();
  });
}
