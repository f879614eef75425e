/*
 * Shows the button that opens a chat's actions and passes the options on to the shared ActionMenu.
 * They come as a list or as a render function, as ActiveChatMenu does it, so that the chat is read
 * inside the menu.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption, OptionsSource } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";

export type ChatActionMenuPlacement = "ChatList" | "ChatHeader";

interface ChatActionMenuProps {
  items: ActionMenuOption[] | OptionsSource;
  placement: ChatActionMenuPlacement;
  /** Controls the menu, for a list that closes it on scroll. */
  isOpen?: boolean;
  /**
   * Gets true on opening and false on closing.
   */
  onOpenChange?: (isOpen: boolean) => void;
}

/** The "Chat actions" button with its menu; nothing without items. */
export function ChatActionMenu({ items, placement, isOpen, onOpenChange }: ChatActionMenuProps) {
  // For a function, length is its number of declared parameters: (render) => … gives 1 and keeps
  // the button, even if it later yields no options. A source declared without parameters would
  // hide it.
  if (items.length === 0) return null;
  const isInList = placement === "ChatList";
  return (
    <ActionMenu
      portal
      floatingStrategy="fixed"
      placement={isInList ? "bottom-start" : "bottom-end"}
      options={items}
      visible={isOpen}
      onOpen={() => onOpenChange?.(true)}
      onClose={() => onOpenChange?.(false)}
      triggerRenderer={
        <Button
          kind="plain"
          size={isInList ? "xs-tall-icon" : "sm"}
          icon={MoreHoriz}
          aria-label="Chat actions"
          data-testid={isInList ? "chat-list-actions" : "chat-header-actions"}
        />
      }
    />
  );
}
