/*
 * Wraps the "resume" action so that a failure becomes a toast and a success hands back the new
 * thread's id.
 */
import { useLocation } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { ResumableChat } from "@/services/agent-chat/actions/chat-action";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { track } from "@/services/analytics/analytics.instance";

/** Reopens a closed chat as the agent's own. `resumeChat` resolves to the new thread's id, or shows its error. */
export function useResumeChat() {
  const { run, isPending } = useAsyncAction();
  const { pathname } = useLocation();

  async function resumeChat(chat: ResumableChat): Promise<string | undefined> {
    let threadId: string | undefined;
    await run(
      async () => {
        // The state is requested without a chat; the one to reopen travels in the parameters.
        const { error, thread_id } = await chatActionsService().getState(null).performAction("resume", { chat });
        // The action returns its error, while `run` needs a throw to show the message. Throwing
        // here also skips the tracking and leaves `threadId` undefined.
        if (error) throw error;
        threadId = thread_id;
        track().chatReopened({ path: pathname });
      },
      { errorMessage: "Couldn't reopen the chat." },
    );
    return threadId;
  }
  return { resumeChat, isLoading: isPending };
}
