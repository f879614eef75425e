import { createContext, useContext } from "react";
import type { ChatType } from "@/services/agent-chat/chat.types";

/** Context shared by all events of a thread. */
export interface ThreadContextValue {
  chatId: string;
  threadId: string;
  isThreadActive: boolean;
  /** Whether this is the chat's current thread. */
  isLastThread: boolean;
  chatType: ChatType;
  customerId?: string;
  /** The search that led here; its words are marked in the messages. */
  highlightQuery?: string;
}

export const ThreadContext = createContext<ThreadContextValue | null>(null);

export function useThreadContext(): ThreadContextValue {
  const value = useContext(ThreadContext);
  if (!value) throw new Error("An event can only be rendered inside a thread.");
  return value;
}
