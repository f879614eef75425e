import { createContext, useContext } from "react";
import type { ChatType } from "@/services/agent-chat/chat.types";

/** What every event of a thread is drawn by. */
export interface ThreadContextValue {
  chatId: string;
  threadId: string;
  isThreadActive: boolean;
  /** The thread that goes on; the others are history. */
  isLastThread: boolean;
  chatType: ChatType;
  customerId?: string;
  /** The search that led here; its words are marked in the messages. */
  highlightQuery?: string;
}

export const ThreadContext = createContext<ThreadContextValue | null>(null);

export function useThreadContext(): ThreadContextValue {
  const value = useContext(ThreadContext);
  if (!value) throw new Error("An event can only be drawn inside a thread.");
  return value;
}
