import type { ComponentProps } from "react";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { ChatActionMenu } from "./ChatActionMenu";
import { useChatActionMenuItems } from "./use-chat-action-menu-items";

export type ActiveChatMenuProps = { chat: ChatSummary } & Omit<ComponentProps<typeof ChatActionMenu>, "items">;

/** What the agent may do with a listed chat right now. */
export function ActiveChatMenu({ chat, ...menu }: ActiveChatMenuProps) {
  return <ChatActionMenu {...menu} items={useChatActionMenuItems(chat, menu.placement)} />;
}
