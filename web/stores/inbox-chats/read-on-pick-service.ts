import { singleton } from "@/foundation/config/singleton";

/** Remembers how far an agent had read a chat when picking it, until the service has added the agent to the chat. */
export const readOnPickService = singleton(() => {
  const marks = new Map<string, string>();
  return {
    markPending: (chatId: string, seenUpTo: string) => void marks.set(chatId, seenUpTo),
    clearPending: (chatId: string) => void marks.delete(chatId),
    takePending(chatId: string): string | undefined {
      const mark = marks.get(chatId);
      marks.delete(chatId);
      return mark;
    },
    reset: () => marks.clear(),
  };
});
