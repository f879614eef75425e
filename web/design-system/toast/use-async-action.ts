import { type ReactNode, useEffect, useRef, useState } from "react";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { showToast } from "./toasts";

export interface ActionMessages {
  /** The toast after a success; none when absent. */
  successMessage?: ReactNode;
  /** The toast after a failure. */
  errorMessage?: string | ((error: unknown) => ReactNode);
}

interface RunOptions extends ActionMessages {
  /** Returns true for an expected failure that it has shown itself: no toast and no report follow. */
  handleError?: (error: unknown) => boolean;
}

/** Runs a user's action, one at a time, and shows its outcome as a toast. A thrown `Error` goes to error monitoring. */
export function useAsyncAction() {
  const [isPending, setIsPending] = useState(false);
  const isRunning = useRef(false);
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  /**
   * Never rejects. Resolves to true when the action succeeded and the component is still mounted, so that a late
   * response can't close or leave whatever is on screen by then.
   */
  async function run(
    action: () => unknown,
    { successMessage, errorMessage = "Something went wrong. Try again.", handleError }: RunOptions = {},
  ): Promise<boolean> {
    if (isRunning.current) return false;
    isRunning.current = true;
    setIsPending(true);
    try {
      await action();
      if (successMessage) showToast({ kind: "success", content: successMessage });
      return isMounted.current;
    } catch (error) {
      if (isMounted.current && handleError?.(error)) return false;
      if (error instanceof Error) errorMonitoring.captureException(error);
      showToast({ kind: "error", content: typeof errorMessage === "function" ? errorMessage(error) : errorMessage });
      return false;
    } finally {
      isRunning.current = false;
      setIsPending(false);
    }
  }

  return { run, isPending };
}
