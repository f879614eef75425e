import { createContext, useContext } from "react";

export type MessageListItemKind = "default" | "important" | "inactive";

export interface MessageListItemState {
  isHovered: boolean;
  /** Focus is on the item or inside it. */
  isFocusWithin: boolean;
  isImportant: boolean;
  isInactive: boolean;
  /** Of the row and the actions that it always shows. */
  tabIndex: number;
}

export const MessageListItemContext = createContext<MessageListItemState>({
  isHovered: false,
  isFocusWithin: false,
  isImportant: false,
  isInactive: false,
  tabIndex: 0,
});

export const useMessageListItem = (): MessageListItemState => useContext(MessageListItemContext);
