import { lazy, type ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { useIsAfterFirstScreen } from "./AfterFirstScreen";

const Suspended = lazy<() => null>(() => new Promise(() => {}));

/**
 * For a lazy widget of the frame: `fallback` stays mounted until the first screen is usable and the widget has loaded.
 * However long that takes, nothing else waits for it.
 */
export function Deferred({ children, fallback }: { children: ReactNode; fallback?: ReactNode }) {
  const isDue = useIsAfterFirstScreen();
  return <ContentBoundary fallback={fallback}>{isDue ? children : <Suspended />}</ContentBoundary>;
}
