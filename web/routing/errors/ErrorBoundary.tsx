import { useEffect, useState } from "react";
import { useNavigate } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { logError } from "@/foundation/observability/log-error";
import { isStaleBuildError, KEPT_AFTER, reloadForStaleBuild } from "@/foundation/stale-build/stale-build";
import { isIpNotAllowedError } from "@/services/agent-chat/agent-chat-api.error";
import { getErrorType } from "./error-type";
import { FullscreenLoadingAnimation } from "./FullscreenLoadingAnimation";
import { IpRestrictedPage } from "./IpRestrictedPage";
import { useErrorRecovery } from "./use-error-recovery";

interface ErrorBoundaryProps {
  error: unknown;
  /** The boundary covers the whole window, so no navigation is visible beside it. */
  isMainView?: boolean;
}

function getActions(type: ErrorType, isMainView: boolean): ErrorAction[] {
  const { actions } = errorContent[type];
  const needsLogOut = type === ErrorType.Forbidden && isMainView && globalThis.hostBridge !== undefined;
  return needsLogOut
    ? actions.map((action) => (action === ErrorAction.GoToInbox ? ErrorAction.LogOut : action))
    : actions;
}

/** What a route shows instead of a screen that failed: a reload, a new sign-in, or what went wrong. */
export function ErrorBoundary({ error, isMainView = false }: ErrorBoundaryProps) {
  const navigate = useNavigate();
  useErrorRecovery(error);
  const [isReloading, setIsReloading] = useState(() => isStaleBuildError(error) && reloadForStaleBuild());
  const isSignedOut = isApiError(error) && error.status === HttpStatus.Unauthorized;

  useEffect(() => {
    if (!isReloading) return;
    // Whoever has just kept the page over a reload, and then left their form, needs another one.
    const timer = setTimeout(() => setIsReloading(reloadForStaleBuild()), 2 * KEPT_AFTER);
    return () => clearTimeout(timer);
  }, [isReloading]);

  useEffect(() => {
    if (isReloading) return;
    if (error instanceof Error) logError("A screen has failed", error);
    if (isSignedOut) void navigate("/auth/error");
  }, [error, isReloading, isSignedOut, navigate]);

  if (isReloading) return <FullscreenLoadingAnimation id="stale-build-reload" />;
  if (isSignedOut) return <FullscreenLoadingAnimation id="error-boundary-loading-animation" />;
  if (isIpNotAllowedError(error)) return <IpRestrictedPage />;
  const type = getErrorType(error);
  const { message, details, icon } = errorContent[type];
  return <ErrorBox message={message} details={details} icon={icon} actions={getActions(type, isMainView)} />;
}
