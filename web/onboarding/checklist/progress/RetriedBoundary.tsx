import { useQueryErrorResetBoundary } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";

interface RetriedBoundaryProps {
  children: ReactNode;
  onError?: (error: unknown) => void;
}

/** Renders nothing while its content loads or has failed, and tries a failed one again a minute later. */
export function RetriedBoundary({ children, onError }: RetriedBoundaryProps) {
  const [attempt, setAttempt] = useState(0);
  const { reset } = useQueryErrorResetBoundary();
  const retry = useTimerSlot();
  function handleError(error: unknown): void {
    onError?.(error);
    retry.set(() => {
      // Without it, a failed query would throw its old error again.
      reset();
      setAttempt(attempt + 1);
    }, MS_PER_MINUTE);
  }
  return (
    <ContentBoundary resetKeys={[attempt]} onError={handleError}>
      {children}
    </ContentBoundary>
  );
}
