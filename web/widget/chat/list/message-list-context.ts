import { createContext, use } from "react";
import type { DateDividerTracker } from "./date-divider-tracker";

export interface MessageListControls {
  isScrollOnBottom: () => boolean;
  scrollToBottom: () => void;
  /** Scrolls to the bottom unless the customer has scrolled away from it. */
  keepOnBottom: () => void;
  /** Brings the top of a new row into view. */
  setScrollTargetNode: (node: HTMLElement) => void;
  /** Calls back whenever the row comes into view, until the returned function is called. */
  trackUnseen: (row: Element, onSeen: () => void) => () => void;
  dateTracker: DateDividerTracker;
}

export const MessageListContext = createContext<MessageListControls | null>(null);

export function useMessageList(): MessageListControls {
  const controls = use(MessageListContext);
  if (!controls) throw new Error("A message row must be inside the message list.");
  return controls;
}
