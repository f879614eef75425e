import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { ChatRoutingStrings } from "../chat-routing-strings";

interface RetriedMutation<Payload> {
  /** A mutation's `mutateAsync`, which unlike `mutate` also reports to a caller that has been unmounted. */
  mutate: (payload: Payload) => Promise<unknown>;
  payload: Payload;
  successMessage: string;
  errorMessage: string;
  /** Called after each attempt. */
  onSettled?: () => void;
}

/** Sends a change and shows its outcome as a toast. The toast of the first failure offers one retry. Never rejects. */
export async function mutateWithRetry<Payload>(mutation: RetriedMutation<Payload>, canRetry = true): Promise<void> {
  const { mutate, payload, successMessage, errorMessage, onSettled } = mutation;
  try {
    await mutate(payload);
    showToast({ kind: "success", content: successMessage });
  } catch (error) {
    logError(errorMessage, error);
    const retry = {
      label: ChatRoutingStrings.retryAction,
      closesOnClick: true,
      onClick: () => void mutateWithRetry(mutation, false),
    };
    showToast({ kind: "error", content: errorMessage, action: canRetry ? retry : undefined });
  } finally {
    onSettled?.();
  }
}
