import { type ReactNode, Suspense, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { isStaleBuildError } from "@/foundation/stale-build/stale-build";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { DetailsError, DetailsSkeleton } from "./DetailsPlaceholders";

/** Keeps a failure of the details from taking the conversation with it. */
export function DetailsBoundary({
  children,
  skeleton = <DetailsSkeleton />,
}: {
  children: ReactNode;
  skeleton?: ReactNode;
}) {
  const [needsReload, setNeedsReload] = useState(false);
  return (
    <RetriedBoundary
      fallback={(retry) => (
        // The browser remembers that a module of the page has failed to load.
        <DetailsError message="Couldn't load the details." onRetry={needsReload ? () => void reloadPage() : retry} />
      )}
      resetKeys={[children]}
      onError={(error) => {
        logError("Failed to render the details:", error);
        setNeedsReload(isStaleBuildError(error));
      }}
    >
      <Suspense fallback={skeleton}>{children}</Suspense>
    </RetriedBoundary>
  );
}
