import { useEffect } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getSampleChatOwner } from "@/services/agent-chat/chats/sample-chat";

/** Where to redirect an agent who opens a teammate's sample chat; otherwise null. */
export function useSampleChatAccessGuard(chat: ChatSummary, threadId: string): string | null {
  const owner = getSampleChatOwner(chat);
  const isBlocked = owner !== undefined && !isCurrentAgent(owner);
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
