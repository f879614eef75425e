import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { Archives } from "@/icons/lib/Archives";
import { Close } from "@/icons/lib/Close";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { removeFromLists } from "@/services/agent-chat/actions/archive-chat";
import type { ChatActionName } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { emitNextChatNavigation } from "../emit-next-chat-navigation";
import type { ChatListItemData } from "./chat-list-item-data";
import { type CloseAction, getCloseAction, getCloseActionLabel } from "./close-action";

const ICONS = { archive: Archives, close: Close, "stop-supervising": VisibilityOff, clear: Close };

function useCloseAction({ chat }: ChatListItemData) {
  const [isLoading, setIsLoading] = useState(false);

  async function perform(name: ChatActionName, failure: string): Promise<void> {
    setIsLoading(true);
    const { error } = await chatActionsService().getState(chat).performAction(name);
    setIsLoading(false);
    if (error) showToast({ kind: "error", content: failure });
    else emitNextChatNavigation(chat.id);
  }

  const handlers: Record<CloseAction, () => unknown> = {
    archive: () => perform("archiveAndRemove", "Failed to archive the chat."),
    close: () =>
      useInboxChatsStore
        .getState()
        .openModal({ type: InboxChatModalType.CloseConfirmation, props: { chatId: chat.id } }),
    "stop-supervising": () => perform("stopSupervising", "Failed to stop supervising the chat. Please try again."),
    clear() {
      removeFromLists(chat);
      emitNextChatNavigation(chat.id);
    },
  };
  return { isLoading, handlers };
}

interface CloseActionButtonProps {
  item: ChatListItemData;
  /** List rows only have space for the icon. */
  hasLabel?: boolean;
}

/** Closes or archives a chat. */
export function CloseActionButton({ item, hasLabel = false }: CloseActionButtonProps) {
  const { isLoading, handlers } = useCloseAction(item);
  const action = getCloseAction(item);
  if (!action) return null;
  const label = getCloseActionLabel(action, item.isSample);
  if (hasLabel) {
    return (
      <Button size="sm" loading={isLoading} onClick={handlers[action]}>
        {label}
      </Button>
    );
  }
  return (
    <Button
      kind="plain"
      size="2xs"
      icon={ICONS[action]}
      aria-label={label}
      tooltipContent={label}
      loading={isLoading}
      onClick={handlers[action]}
    />
  );
}
