/*
 * Closes a chat and does what follows from it: errors are reported, and a success is tracked and,
 * for the example chat, also recorded in the onboarding progress. All of it waits for the result
 * of `perform`, so a failed close changes no progress and counts no event.
 */
import { useLocation } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { track } from "@/services/analytics/analytics.instance";
import { isSampleChatId, trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import { isChatGoneError } from "./use-assign-chat";
import { useChatAction } from "./use-chat-action";

/** `closeChat` resolves to whether it succeeded, and shows its own error. */
export function useCloseChat(chatId: string, placement: "modal" | "chat_list") {
  const { isLoading, perform } = useChatAction(chatId);
  const { mutate: updateProgress } = useUpdateOnboardingProgress();
  const { pathname } = useLocation();

  async function closeChat(): Promise<boolean> {
    const isSample = isSampleChatId(chatId);
    const { error } = await perform("close");
    if (error) {
      // A chat that is already gone is an expected failure and stays out of the log, but the agent
      // sees the toast either way.
      if (error instanceof Error && !isChatGoneError(error)) logError("A chat couldn't be closed", error);
      showToast({ kind: "error", content: "Failed to close the chat." });
      return false;
    }
    const sampleChat = isSample ? getOnboardingProgressData()?.sample_chat : undefined;
    // Written once, and only for the example chat on record: if that is chat A, closing B leaves
    // the progress alone, and so does closing A again.
    if (sampleChat?.id === chatId && !sampleChat.closed_by_agent) {
      updateProgress({ sample_chat: { id: chatId, closed_by_agent: true } });
    }
    track().chatClosed({ path: pathname, placement, is_sample_chat: isSample });
    trackSampleChatStep(isSample, "close_chat_button_clicked");
    return true;
  }
  return { closeChat, isLoading };
}
