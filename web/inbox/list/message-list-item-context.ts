import { createContext, useContext } from "react";

export type MessageListItemKind = "default" | "important" | "inactive";

export interface MessageListItemState {
  isHovered: boolean;
  /** The keyboard is on the item or on something in it. */
  isFocusWithin: boolean;
  isImportant: boolean;
  isInactive: boolean;
}

export const MessageListItemContext = createContext<MessageListItemState>({
  isHovered: false,
  isFocusWithin: false,
  isImportant: false,
  isInactive: false,
});

export const useMessageListItem = (): MessageListItemState => useContext(MessageListItemContext);
