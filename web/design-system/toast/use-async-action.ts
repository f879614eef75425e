import { type ReactNode, useEffect, useRef, useState } from "react";
import { isNotFound } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { removeToast, showToast, type ToastId } from "./toasts";

export interface ActionMessages {
  /** The toast after a success; none when absent. */
  successMessage?: ReactNode;
  /** The toast after a failure. */
  errorMessage?: string | ((error: unknown) => ReactNode);
  /** Logs a failure under this message, beside reporting it. */
  logMessage?: string;
  /** Adds a button with this label to the toast of a failure, which tries again. Not for a record that is gone. */
  retryLabel?: string;
}

export interface RunOptions extends ActionMessages {
  /** Returns true for an expected failure that it has shown itself: no toast and no report follow. */
  handleError?: (error: unknown) => boolean;
  /** What the button of `retryLabel` does. */
  onRetry?: () => void;
}

/** Runs a user's action, one at a time, and shows its outcome as a toast. A thrown `Error` goes to error monitoring. */
export function useAsyncAction() {
  const [isPending, setIsPending] = useState(false);
  const isRunning = useRef(false);
  const isMounted = useRef(false);
  // An offer or a request to try again ends with the next attempt, and with the dialog that it belongs to.
  const retryToast = useRef<ToastId>(undefined);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      if (retryToast.current) removeToast(retryToast.current);
    };
  }, []);

  /**
   * Never rejects. Resolves to true when the action succeeded and the component is still mounted, so that a late
   * response can't close or leave whatever is on screen by then.
   */
  async function run(
    action: () => unknown,
    {
      successMessage,
      errorMessage = "Something went wrong. Try again.",
      logMessage,
      handleError,
      retryLabel,
      onRetry,
    }: RunOptions = {},
  ): Promise<boolean> {
    if (isRunning.current) return false;
    isRunning.current = true;
    setIsPending(true);
    if (retryToast.current) removeToast(retryToast.current);
    try {
      await action();
      if (successMessage) showToast({ kind: "success", content: successMessage });
      return isMounted.current;
    } catch (error) {
      if (isMounted.current && handleError?.(error)) return false;
      if (error instanceof TextConflictError) {
        retryToast.current = showToast({ kind: "error", content: error.message });
        return false;
      }
      if (logMessage || error instanceof Error) logError(logMessage ?? "An action has failed", error);
      const content = typeof errorMessage === "function" ? errorMessage(error) : errorMessage;
      if (retryLabel && onRetry && isMounted.current && !isNotFound(error)) {
        retryToast.current = showToast({ kind: "error", content, action: { label: retryLabel, onClick: onRetry } });
      } else showToast({ kind: "error", content });
      return false;
    } finally {
      isRunning.current = false;
      setIsPending(false);
    }
  }

  return { run, isPending };
}
