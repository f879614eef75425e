import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { isDisplayed } from "@/services/push/listed-chats";
import { openNextMessageBox, stayInMessageBox } from "@/stores/message-boxes";
import { isNarrowWindow } from "../narrow/use-narrow-layout";

/** Asks the list on screen to open the chat after the given one. */
const emitNextChatNavigation = (chatId: string): void =>
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId });

/**
 * Runs an action with which the agent is done with a chat, and opens the next one, unless the window is too narrow for the
 * list. They write there from the press on, since a push may open it before the response. `leave` resolves to whether it
 * succeeded.
 */
export async function leaveChat(chatId: string, leave = async () => true): Promise<void> {
  if (isDisplayed(chatId) && !isNarrowWindow()) openNextMessageBox();
  if (await leave()) emitNextChatNavigation(chatId);
  else stayInMessageBox();
}
