import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { AfterFirstScreen } from "./AfterFirstScreen";

/** For a lazy widget of the frame: `fallback` stays until the first screen is usable and the widget has loaded. */
export function Deferred({ children, fallback }: { children: ReactNode; fallback?: ReactNode }) {
  return (
    <ContentBoundary fallback={fallback}>
      <AfterFirstScreen fallback={fallback}>{children}</AfterFirstScreen>
    </ContentBoundary>
  );
}
