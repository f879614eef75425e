import { AppEvent } from "@/foundation/events/app-events";
import { eventBus } from "@/foundation/events/event-bus";
import { leaveConversation } from "@/stores/message-boxes";

/** Asks the list on screen to open the chat after the given one. */
const emitNextChatNavigation = (chatId: string): void =>
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT, { chatId });

/** Runs an action with which the agent is done with a chat, and opens the next one. `leave` resolves to whether it succeeded. */
export const leaveChat = (chatId: string, leave = async () => true): Promise<void> =>
  leaveConversation(chatId, async () => {
    if (await leave()) emitNextChatNavigation(chatId);
  });
