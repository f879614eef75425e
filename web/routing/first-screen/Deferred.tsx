import { lazy, type ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { firstScreenGate } from "./first-screen-gate";

/** Suspends until the first screen can be used. */
const AfterGate = lazy(async () => {
  await firstScreenGate.whenOpen();
  return { default: ({ children }: { children: ReactNode }) => children };
});

/**
 * For a lazy widget of the frame: `fallback` stays mounted until the first screen is usable and the widget has loaded.
 * However long that takes, nothing else waits for it.
 */
export const Deferred = ({ children, fallback }: { children: ReactNode; fallback?: ReactNode }) => (
  <ContentBoundary fallback={fallback}>
    <AfterGate>{children}</AfterGate>
  </ContentBoundary>
);
