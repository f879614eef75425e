import { useEffect } from "react";
import type { ChatActionName } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import type { ChatSummary } from "@/services/agent-chat/chat.types";

/** Closes a dialog whose action is no longer possible, because somebody else has closed or taken the chat. */
export function useCloseWhenRefused(
  chat: ChatSummary | undefined,
  action: ChatActionName,
  isRunning: boolean,
  onClose: () => void,
): void {
  const isRefused = chat !== undefined && !isRunning && !chatActionsService().getState(chat).isActionAllowed(action);
  useEffect(() => {
    if (isRefused) onClose();
  }, [isRefused, onClose]);
}
