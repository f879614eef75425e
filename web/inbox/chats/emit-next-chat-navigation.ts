import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { isDisplayed } from "@/services/push/listed-chats";
import { requestComposerFocus } from "@/stores/composer-focus";

/** Asks the list on screen to open the chat after one that the agent is done with. */
export function emitNextChatNavigation(chatId: string): void {
  if (isDisplayed(chatId)) requestComposerFocus(undefined, chatId);
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId });
}
