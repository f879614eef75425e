import { showToast } from "@/design-system/toast/toasts";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { readThread, type ThreadRef } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { parseSummaryContent } from "./parse-summary";

/** The result comes as a push, which is lost if the socket drops in the meantime. */
const RESULT_TIMEOUT = 60_000;

const getState = (threadId: string) => useInboxChatsStore.getState().getThreadSummaryGenerationState(threadId);

/** Resolves to whether a summary was made, once its push has arrived. */
function waitForSummary(threadId: string): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(
      () => useInboxChatsStore.getState().setThreadSummaryGenerationState(threadId, { loading: false, error: true }),
      RESULT_TIMEOUT,
    );
    const unsubscribe = useInboxChatsStore.subscribe(() => {
      const { loading, error } = getState(threadId);
      if (loading) return;
      clearTimeout(timer);
      unsubscribe();
      resolve(!error);
    });
  });
}

/** Asks for a thread's summary, unless one is already being made. A failure is reported in a toast with "Retry". */
export async function generateThreadSummary({ chatId, threadId }: ThreadRef): Promise<boolean> {
  if (getState(threadId).loading) return false;
  const { setThreadSummaryGenerationState } = useInboxChatsStore.getState();
  setThreadSummaryGenerationState(threadId, { loading: true, error: false });
  const result = waitForSummary(threadId);
  unwrap(chatsClient().requestThreadSummary({ chat_id: chatId, thread_id: threadId })).catch((error) => {
    logError("Failed to request a chat summary:", error);
    setThreadSummaryGenerationState(threadId, { loading: false, error: true });
  });
  if (await result) return true;
  showToast({
    kind: "error",
    content: "Couldn't summarize chat.",
    action: { label: "Retry", onClick: () => void generateThreadSummary({ chatId, threadId }), closesOnClick: true },
  });
  return false;
}

export const SUMMARY_TOO_SHORT = "Chat was too short to summarize";

/** Whether a thread can be summarized now. */
export function useThreadSummaryState({ chatId, threadId }: ThreadRef) {
  const hasMessageEvents = useThreadEvents(chatId, threadId).some(isMessage);
  const isLoading = useInboxChatsStore((state) => state.getThreadSummaryGenerationState(threadId).loading);
  return { hasMessageEvents, isLoading, isDisabled: isLoading || !hasMessageEvents };
}

interface ThreadSummaryActionOptions extends ThreadRef {
  /** Confirms success in a toast. Failures are always reported. */
  showsToasts?: boolean;
  placement: string;
}

/** "Summarize chat", for menus, headers and the composer's action picker. */
export function useThreadSummaryAction({ showsToasts = true, placement, ...thread }: ThreadSummaryActionOptions) {
  const state = useThreadSummaryState(thread);
  const { data: settings } = licensePropertiesQuery.useQuery({ namespace: PropertyNamespace.Core });
  const hipaa = settings?.core?.hipaa_enabled;

  async function handleGenerateSummary(): Promise<void> {
    const record = readThread(thread.chatId, thread.threadId);
    // A closed thread can't change, so its summary only needs pointing at.
    if (record && !record.active && record.summary?.status === "ok" && parseSummaryContent(record.summary)) {
      track().chatSummaryViewed({ placement });
      useInboxChatsStore.getState().getFeedScroll(thread.chatId)?.scrollToTop();
      eventBus().emit(AppEvent.THREAD_SUMMARY.ANIMATION_TRIGGER, { threadId: thread.threadId });
      return;
    }
    if (!state.hasMessageEvents) return;
    const isMade = await generateThreadSummary(thread);
    if (isMade && showsToasts) showToast({ kind: "success", content: "Chat summarized." });
  }

  return { ...state, isHipaaEnabled: hipaa === true || hipaa === "1", handleGenerateSummary };
}
