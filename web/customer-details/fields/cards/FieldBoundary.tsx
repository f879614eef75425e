import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { logError } from "@/foundation/observability/log-error";

/** Reports a card or a row that fails to render, and leaves only that one out. */
export function FieldBoundary({
  children,
  ...extra
}: {
  sectionId: string;
  definitionId?: string;
  children: ReactNode;
}) {
  return (
    <ContentBoundary onError={(error) => logError("Failed to render customer fields:", error, { extra })}>
      {children}
    </ContentBoundary>
  );
}
