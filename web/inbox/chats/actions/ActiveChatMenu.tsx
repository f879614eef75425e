import type { ComponentProps, ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { ChatActionMenu, type ChatActionMenuPlacement } from "./ChatActionMenu";
import { useChatActionMenuItems } from "./use-chat-action-menu-items";

export type ActiveChatMenuProps = { chat: ChatSummary } & Omit<ComponentProps<typeof ChatActionMenu>, "items">;

interface ChatItemsProps {
  chat: ChatSummary;
  placement: ChatActionMenuPlacement;
  children: (items: ActionMenuOption[]) => ReactNode;
}

function ChatItems({ chat, placement, children }: ChatItemsProps) {
  return children(useChatActionMenuItems(chat, placement));
}

/** What the agent may do with a listed chat right now. */
export function ActiveChatMenu({ chat, ...menu }: ActiveChatMenuProps) {
  return (
    <ChatActionMenu
      {...menu}
      items={(render) => (
        <ChatItems chat={chat} placement={menu.placement}>
          {render}
        </ChatItems>
      )}
    />
  );
}
