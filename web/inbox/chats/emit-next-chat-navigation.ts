import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";

/** Asks the list on screen to open the chat after one that the agent is done with. */
export const emitNextChatNavigation = (chatId: string): void =>
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId });
