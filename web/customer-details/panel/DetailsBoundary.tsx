import { type ReactNode, Suspense, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { logError } from "@/foundation/observability/log-error";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { isStaleBuildError } from "@/foundation/stale-build/stale-build";
import { DetailsError, DetailsSkeleton } from "./DetailsPlaceholders";

/** Keeps a failure of the details from taking the conversation with it. */
export function DetailsBoundary({
  children,
  skeleton = <DetailsSkeleton />,
}: {
  children: ReactNode;
  skeleton?: ReactNode;
}) {
  const [attempt, setAttempt] = useState(0);
  const [needsReload, setNeedsReload] = useState(false);
  // React remembers a lazy component that has failed to load.
  const retry = () => (needsReload ? void reloadPage() : setAttempt(attempt + 1));
  return (
    <ContentBoundary
      fallback={<DetailsError message="Couldn't load the details." onRetry={retry} />}
      resetKeys={[attempt, children]}
      onError={(error) => {
        logError("Failed to render the details:", error);
        setNeedsReload(isStaleBuildError(error));
      }}
    >
      <Suspense fallback={skeleton}>{children}</Suspense>
    </ContentBoundary>
  );
}
