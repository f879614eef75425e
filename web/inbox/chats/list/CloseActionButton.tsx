/*
 * Shows a single button for whichever way of ending a chat applies to it. getCloseAction picks the
 * action from the chat, useCloseAction prepares a handler for each possible action, and the button
 * runs the matching one. The variant sets the button's size and whether closing asks first.
 */
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { Archives } from "@/icons/lib/Archives";
import { Close } from "@/icons/lib/Close";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { removeFromLists } from "@/services/agent-chat/actions/archive-chat";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useMessageListItem } from "../../list/message-list-item-context";
import { useArchiveChat } from "../actions/use-archive-chat";
import { useCloseChat } from "../actions/use-close-chat";
import { useStopSupervising } from "../actions/use-stop-supervising";
import { leaveChat } from "../emit-next-chat-navigation";
import { type ClosableChat, type CloseAction, getCloseAction, getCloseActionLabel } from "./close-action";

const ICONS = { archive: Archives, close: Close, "stop-supervising": VisibilityOff, clear: Close };

interface CloseActionButtonProps {
  chat: ClosableChat;
  /** `quick` is always visible in a narrow list, where a stray tap is likely. Only `row` closes without asking. */
  variant: "row" | "quick" | "header";
  /** List rows only have space for the icon. */
  hasLabel?: boolean;
}

/**
 * Calls the hooks of all actions, since hooks can't depend on which action applies. Their loading
 * states are merged for the same button.
 */
function useCloseAction({ chatId, threadId }: ClosableChat, variant: CloseActionButtonProps["variant"]) {
  const archiving = useArchiveChat(chatId);
  const closing = useCloseChat(chatId, "chat_list");
  const stopping = useStopSupervising(chatId, threadId, variant === "header" ? "chat_header" : "chat_list");
  // Only opens the modal with the chat's id. Going through getState spares the button a
  // subscription to the store.
  const confirmClosing = () =>
    useInboxChatsStore.getState().openModal({ type: InboxChatModalType.CloseConfirmation, props: { chatId } });

  // The Record type makes an action without a handler a type error. Closing alone depends on the
  // variant: `row` closes at once, while `quick` and `header` ask.
  const handlers: Record<CloseAction, () => unknown> = {
    archive: archiving.archiveChat,
    close: variant === "row" ? closing.closeChat : confirmClosing,
    "stop-supervising": stopping.stop,
    // Takes the chat off the lists before leaving it, and has no loading state of its own.
    clear() {
      removeFromLists(chatId, threadId);
      return leaveChat(chatId);
    },
  };
  return { isLoading: archiving.isLoading || closing.isLoading || stopping.isLoading, handlers };
}

/** Closes, archives or clears a chat, or stops supervising it. */
export function CloseActionButton({ chat, variant, hasLabel = false }: CloseActionButtonProps) {
  const { isLoading, handlers } = useCloseAction(chat, variant);
  const action = getCloseAction(chat);
  const { tabIndex } = useMessageListItem();
  // Must stay below the hooks, as a chat can gain or lose its action between renders.
  if (!action) return null;
  const label = getCloseActionLabel(action, chat.isSample);
  if (hasLabel) {
    return (
      <Button size="sm" loading={isLoading} onClick={onFirstClick(handlers[action])}>
        {label}
      </Button>
    );
  }
  // The label names the button, and the customer's name in the description tells apart equal
  // buttons in neighbouring rows.
  return (
    <Button
      kind="plain"
      size={variant === "header" ? "sm" : "xs-tall-icon"}
      icon={ICONS[action]}
      aria-label={label}
      aria-description={chat.customerName}
      tabIndex={tabIndex}
      tooltipContent={label}
      loading={isLoading}
      onClick={onFirstClick(handlers[action])}
    />
  );
}
