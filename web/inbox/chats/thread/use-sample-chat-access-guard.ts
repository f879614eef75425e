import { useEffect } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { isSampleChatOfTeammate } from "../sample-chat-access";

/** Where to redirect an agent who opens a teammate's sample chat; otherwise null. */
export function useSampleChatAccessGuard(chat: ChatSummary, threadId: string): string | null {
  const isBlocked = isSampleChatOfTeammate(chat);
  // biome-ignore lint/correctness/useExhaustiveDependencies: warn again for each thread.
  useEffect(() => {
    if (!isBlocked) return;
    showToast({
      kind: "warning",
      content: "You cannot access this example chat as it belongs to another agent.",
    });
  }, [isBlocked, threadId]);
  return isBlocked ? ALL_CHATS_PATH : null;
}
