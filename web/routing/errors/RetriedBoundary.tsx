import { useQueryErrorResetBoundary } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { logError } from "@/foundation/observability/log-error";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";

interface RetriedBoundaryProps {
  children: ReactNode;
  /** Shown while the content loads or after it has failed. Nothing by default. */
  fallback?: ReactNode;
  onError?: (error: unknown) => void;
}

const logFailure = (error: unknown) => logError("Failed to render content:", error);

/** For a widget that is always on screen: a failed one is tried again a minute later. */
export function RetriedBoundary({ children, fallback, onError = logFailure }: RetriedBoundaryProps) {
  const [attempt, setAttempt] = useState(0);
  const { reset } = useQueryErrorResetBoundary();
  const retry = useTimerSlot();
  function handleError(error: unknown): void {
    onError(error);
    retry.set(() => {
      // Without it, a failed query would throw its old error again.
      reset();
      setAttempt(attempt + 1);
    }, MS_PER_MINUTE);
  }
  return (
    <ContentBoundary fallback={fallback} resetKeys={[attempt]} onError={handleError}>
      {children}
    </ContentBoundary>
  );
}
