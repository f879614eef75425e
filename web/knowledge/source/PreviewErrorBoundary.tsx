/*
 * Replaces a source that failed to load with a message and two ways out: back to where it was
 * opened, or a retry. The two route boundaries differ only in the errors that they accept; any
 * other error is passed on. The view itself knows nothing of routes, so it can also be used with
 * callbacks of its own.
 */
import { useEffect } from "react";
import { useRouteError } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { Info } from "@/icons/lib/Info";
import { AiAgentsApiError } from "@/services/ai-agents/ai-agents-api.error";
import { isSourcePreviewError } from "@/services/ai-agents/is-source-preview-error";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { forgetFailure } from "./forget-failure";

interface PreviewErrorViewProps {
  onBack: () => void;
  /** Reloads the page by default. */
  onRetry?: () => void;
}

export function PreviewErrorView({ onBack, onRetry = reloadPage }: PreviewErrorViewProps) {
  return (
    <EmptyState
      centered
      icon={<Icon source={Info} />}
      title="There was a problem with loading the source content."
      description="Try to refresh the page or go back to sources list."
      actions={
        <>
          <Button onClick={onBack}>Go back</Button>
          <Button kind="primary" onClick={onRetry}>
            Refresh the page
          </Button>
        </>
      }
    />
  );
}

function RoutePreviewError({ isExpected }: { isExpected: (error: unknown) => boolean }) {
  const error = useRouteError();
  // Thrown again while rendering, an unexpected error reaches the next boundary above. The hooks
  // below are skipped then, which is allowed because that render ends here.
  if (!isExpected(error)) throw error;
  // Runs only for errors that are shown here, as a render that throws never gets to its effects.
  useEffect(() => forgetFailure(error), [error]);
  const { navigateToKnowledgeRoot } = useKnowledgePage();
  // No `onRetry` is given, so the button reloads the page.
  return <PreviewErrorView onBack={navigateToKnowledgeRoot} />;
}

/** The error boundary of routes that show a website or a file. */
export const LearnedSourceErrorBoundary = () => <RoutePreviewError isExpected={isSourcePreviewError} />;

const isAgentError = (error: unknown) => error instanceof AiAgentsApiError;

/** The error boundary of routes that show an article or an answer. */
export const HubSourceErrorBoundary = () => <RoutePreviewError isExpected={isAgentError} />;
