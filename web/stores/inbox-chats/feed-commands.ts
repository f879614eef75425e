import type { StateCreator } from "zustand/vanilla";

type Command = () => void;

/** How other parts of the page move the chat feed on screen. */
export interface FeedCommands {
  registerChatAutoScroll: (chatId: string, scroll: Command) => void;
  unregisterChatAutoScroll: (chatId: string) => void;
  triggerAutoScroll: (chatId: string) => void;
  registerChatScrollToBottom: (chatId: string, scroll: Command) => void;
  unregisterChatScrollToBottom: (chatId: string) => void;
  triggerScrollToBottom: (chatId: string) => void;
  registerChatScrollToTop: (chatId: string, scroll: Command) => void;
  unregisterChatScrollToTop: (chatId: string) => void;
  triggerScrollToTop: (chatId: string) => void;
}

function createRegistry() {
  const commands = new Map<string, Command>();
  return {
    register: (chatId: string, command: Command) => void commands.set(chatId, command),
    unregister: (chatId: string) => void commands.delete(chatId),
    trigger: (chatId: string) => commands.get(chatId)?.(),
  };
}

export const createFeedCommands: StateCreator<FeedCommands> = () => {
  const autoScroll = createRegistry();
  const toBottom = createRegistry();
  const toTop = createRegistry();
  return {
    registerChatAutoScroll: autoScroll.register,
    unregisterChatAutoScroll: autoScroll.unregister,
    triggerAutoScroll: autoScroll.trigger,
    registerChatScrollToBottom: toBottom.register,
    unregisterChatScrollToBottom: toBottom.unregister,
    triggerScrollToBottom: toBottom.trigger,
    registerChatScrollToTop: toTop.register,
    unregisterChatScrollToTop: toTop.unregister,
    triggerScrollToTop: toTop.trigger,
  };
};
