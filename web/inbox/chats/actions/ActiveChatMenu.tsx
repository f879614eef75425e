import type { ComponentProps, ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { useValueAtRest } from "@/foundation/react/use-value-at-rest";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { ChatActionMenu, type ChatActionMenuPlacement } from "./ChatActionMenu";
import { useChatActionMenuItems } from "./use-chat-action-menu-items";

export type ActiveChatMenuProps = { chatId: string } & Omit<ComponentProps<typeof ChatActionMenu>, "items">;

interface ChatItemsProps {
  chat: ChatSummary;
  placement: ChatActionMenuPlacement;
  children: (items: ActionMenuOption[]) => ReactNode;
}

function ChatItems({ chat, placement, children }: ChatItemsProps) {
  return children(useChatActionMenuItems(chat, placement));
}

/** Only the open menu follows the chat, which changes with every message. No colleague's action moves what one aims at. */
function CurrentChatItems({ chatId, ...others }: Omit<ChatItemsProps, "chat"> & { chatId: string }) {
  const chat = useValueAtRest(chatSummaryQuery.useQuery(chatId, { enabled: false }).data, {
    open: "[role=menu]:hover",
  });
  return chat ? <ChatItems chat={chat} {...others} /> : others.children([]);
}

/** What the agent may do with a listed chat right now. */
export function ActiveChatMenu({ chatId, ...menu }: ActiveChatMenuProps) {
  return (
    <ChatActionMenu
      {...menu}
      items={(render) => (
        <CurrentChatItems chatId={chatId} placement={menu.placement}>
          {render}
        </CurrentChatItems>
      )}
    />
  );
}
