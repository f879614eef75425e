import { type ReactNode, startTransition, useEffect, useState } from "react";
import { firstScreenGate } from "./first-screen-gate";

interface AfterFirstScreenProps {
  children: ReactNode;
  /** Keeps the room that the children will take, so that nothing moves when they mount. */
  fallback?: ReactNode;
}

/**
 * Mounts its children only once the first screen can be used (in the inbox: chat list and message box), and at once
 * from then on. Around a lazy component it also keeps that code and its requests out of the first screen's way.
 */
export function AfterFirstScreen({ children, fallback = null }: AfterFirstScreenProps) {
  return useIsAfterFirstScreen() ? children : fallback;
}

/** For a query that shouldn't compete with the first screen's. */
export function useIsAfterFirstScreen(): boolean {
  const [isDue, setIsDue] = useState(firstScreenGate.isOpen);
  useEffect(() => {
    // A transition lets the agent's first keys interrupt the render.
    if (!isDue) void firstScreenGate.whenOpen().then(() => startTransition(() => setIsDue(true)));
  }, [isDue]);
  return isDue;
}
