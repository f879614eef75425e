import { createContext, type ReactNode, use, useState } from "react";
import { createObservable } from "./behavior/observable";

function createSources() {
  return {
    isAgentBarExpandedSource: createObservable(true),
    isOnBottomSource: createObservable(true),
    /** Keeps the header expanded while the customer uses it. */
    isCollapseOnScrollLocked: createObservable(false),
    /** How far the header island reaches down into the message list, in pixels. */
    dynamicIslandAbsoluteTopSource: createObservable(0),
    /** The row of the message that is being streamed. */
    streamingAnchorNodeSource: createObservable<HTMLElement | null>(null),
    /** Counts the streams that have started. */
    streamStartSequenceSource: createObservable(0),
  };
}

export type ChatScrollSources = ReturnType<typeof createSources>;

const ChatScrollContext = createContext(createSources());

export function ChatScrollContextProvider({ children }: { children: ReactNode }) {
  const [sources] = useState(createSources);
  return <ChatScrollContext value={sources}>{children}</ChatScrollContext>;
}

export const useChatScrollContext = (): ChatScrollSources => use(ChatScrollContext);
