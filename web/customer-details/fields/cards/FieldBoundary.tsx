import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { logError } from "@/foundation/observability/log-error";
import type { FieldCardSource } from "./field-card.types";

/** Reports a card or a row that fails to render, and leaves only that one out, until there are other values to show. */
export function FieldBoundary({
  customer,
  children,
  ...extra
}: {
  customer: FieldCardSource["customer"];
  sectionId: string;
  definitionId?: string;
  children: ReactNode;
}) {
  return (
    <ContentBoundary
      resetKeys={[customer]}
      onError={(error) => logError("Failed to render customer fields:", error, { extra })}
    >
      {children}
    </ContentBoundary>
  );
}
