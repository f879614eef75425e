import { useState } from "react";
import { useLocation } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { HttpStatus } from "@/foundation/http/http-status";
import { logError } from "@/foundation/observability/log-error";
import type { ChatActionResult } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { AgentChatApiError, AgentChatApiErrorType } from "@/services/agent-chat/agent-chat-api.error";
import { getLastWrittenEvent } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { track } from "@/services/analytics/analytics.instance";
import { readOnPickService } from "@/stores/inbox-chats/read-on-pick-service";
import { useLiveChats } from "../live-chats";

const MOST_OWN_CHATS = 30;

const CHAT_LIMIT_NOTICE = `You already have ${MOST_OWN_CHATS} active chats. Close one to take another.`;

const GONE: string[] = [AgentChatApiErrorType.NotFound, AgentChatApiErrorType.ChatInactive];

type ActionFailure = NonNullable<ChatActionResult["error"]>;

/** The chat was closed or removed while the action was on its way. */
export const isChatGoneError = (error: unknown): boolean =>
  error instanceof AgentChatApiError && GONE.includes(error.errorType);

function getExpectedFailureText(error: ActionFailure): string | undefined {
  if (error instanceof AgentChatApiError) {
    if (isChatGoneError(error)) return "Cannot assign this chat now - please try again in a moment.";
    if (error.status === HttpStatus.UnprocessableEntity) return "Assigned to another agent.";
    if (error.status === HttpStatus.Forbidden) {
      return "Cannot open this chat - it's already assigned to a group you're not a member of.";
    }
  }
  return undefined;
}

export function assignChatErrorToast(error: ActionFailure): void {
  const expected = getExpectedFailureText(error);
  if (!expected && error instanceof Error) logError("A chat couldn't be assigned", error);
  showToast({ kind: "error", content: expected ?? "There was a problem with assigning chat." });
}

/** Whether the agent is below their chat limit. Inactive chats don't count. */
export const useCanStartNewChat = (): boolean => useLiveChats((chats) => chats.activeMy.length < MOST_OWN_CHATS);

/** The props of a button or menu item that would give the agent another chat. */
export function useChatLimit(): { disabled: boolean; tooltipContent?: string } {
  return useCanStartNewChat() ? { disabled: false } : { disabled: true, tooltipContent: CHAT_LIMIT_NOTICE };
}

/** Assigns waiting chats to the agent. Both functions resolve to whether that succeeded, and show their own errors. */
export function useAssignChat(pickProperties?: Record<string, unknown>) {
  const { pathname } = useLocation();
  const [isLoading, setIsLoading] = useState(false);

  async function assign(chatId: string, action: "pickFromQueue" | "assignToMe"): Promise<boolean> {
    const chat = chatSummaryQuery.read(chatId);
    const seenUpTo = chat && getLastWrittenEvent(chat)?.created_at;
    // The agent has read the chat before the service adds them as a user.
    if (seenUpTo) readOnPickService().markPending(chatId, seenUpTo);
    setIsLoading(true);
    const { error } = await chatActionsService().getState(chatId).performAction(action);
    setIsLoading(false);
    if (!error && action === "pickFromQueue") track().chatPickedFromQueue({ path: pathname, ...pickProperties });
    if (!error) return true;

    readOnPickService().clearPending(chatId);
    assignChatErrorToast(error);
    return false;
  }

  return {
    isLoading,
    pickFromQueue: (chatId: string) => assign(chatId, "pickFromQueue"),
    assignToMe: (chatId: string) => assign(chatId, "assignToMe"),
  };
}
