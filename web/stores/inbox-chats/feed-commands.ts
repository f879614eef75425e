import type { StateCreator } from "zustand/vanilla";

interface FeedScroll {
  scrollToTop: () => void;
  /** Scrolls to the newest event and stays there. */
  scrollToBottom: () => void;
}

/** How other parts of the page move the chat feed on screen. */
export interface FeedCommands {
  /** Returns the function that ends the registration. */
  registerFeedScroll: (chatId: string, scroll: FeedScroll) => () => void;
  /** Undefined while the chat's feed isn't on screen. */
  getFeedScroll: (chatId: string) => FeedScroll | undefined;
}

export const createFeedCommands: StateCreator<FeedCommands> = () => {
  const feeds = new Map<string, FeedScroll>();
  return {
    registerFeedScroll(chatId, scroll) {
      feeds.set(chatId, scroll);
      return () => void feeds.delete(chatId);
    },
    getFeedScroll: (chatId) => feeds.get(chatId),
  };
};
