import { useQueryErrorResetBoundary } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { logError } from "@/foundation/observability/log-error";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";

interface RetriedBoundaryProps {
  children: ReactNode;
  /** Shown while the content loads or after it has failed. Nothing by default. A function can offer to try at once. */
  fallback?: ReactNode | ((retry: () => void) => ReactNode);
  /** A failed content is also tried again when one of these changes. */
  resetKeys?: readonly unknown[];
  onError?: (error: unknown) => void;
}

const logFailure = (error: unknown) => logError("Failed to render content:", error);

/** For a widget that is always on screen: a failed one is tried again a minute later. */
export function RetriedBoundary({ children, fallback, resetKeys = [], onError = logFailure }: RetriedBoundaryProps) {
  const [attempt, setAttempt] = useState(0);
  const { reset } = useQueryErrorResetBoundary();
  const nextTry = useTimerSlot();
  function retry(): void {
    // Without it, a failed query would throw its old error again.
    reset();
    setAttempt((count) => count + 1);
  }
  function handleError(error: unknown): void {
    onError(error);
    nextTry.set(retry, MS_PER_MINUTE);
  }
  return (
    <ContentBoundary
      fallback={typeof fallback === "function" ? fallback(retry) : fallback}
      resetKeys={[attempt, ...resetKeys]}
      onError={handleError}
    >
      {children}
    </ContentBoundary>
  );
}
