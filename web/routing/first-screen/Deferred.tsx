import { type ReactNode, Suspense } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { AfterFirstScreen } from "./AfterFirstScreen";

/**
 * For a lazy widget of the frame: `fallback` stays until the first screen is usable and the widget has loaded. It stays
 * mounted by holding back the transition, and other transitions wait with it. So a widget that has a fallback must
 * not come from `lazyWhenOnline`, which may load for as long as an outage lasts.
 */
export function Deferred({ children, fallback }: { children: ReactNode; fallback?: ReactNode }) {
  return (
    <ContentBoundary fallback={fallback}>
      <AfterFirstScreen fallback={fallback}>{fallback ? children : <Suspense>{children}</Suspense>}</AfterFirstScreen>
    </ContentBoundary>
  );
}
