import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { isDisplayed } from "@/services/push/listed-chats";
import { focusMessageBox, openNextMessageBox } from "@/stores/message-boxes";

/**
 * Asks the list on screen to open the chat after one that the agent is done with. A push that tells so has opened it
 * already if it came before the response, so `wasDisplayed` is what was true before the request.
 */
export function emitNextChatNavigation(chatId: string, wasDisplayed = isDisplayed(chatId)): void {
  if (wasDisplayed && location.pathname.includes(chatId)) openNextMessageBox();
  else if (wasDisplayed) focusMessageBox();
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId });
}
