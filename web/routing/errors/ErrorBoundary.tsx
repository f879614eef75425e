/*
 * Turns an error that a route caught into one of four screens. A reload for a stale build comes
 * first, then a lost sign-in, then a refused network, and the error box takes the rest. The hooks
 * run before the first return, because React needs them in the same order on each render. Logging
 * and navigation wait for the effect.
 */
import { useEffect } from "react";
import { useNavigate } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { logError } from "@/foundation/observability/log-error";
import { isIpNotAllowedError } from "@/services/agent-chat/agent-chat-api.error";
import { useForgetPage } from "../sections/use-track-section-navigation";
import { getErrorType } from "./error-type";
import { FullscreenLoadingAnimation } from "./FullscreenLoadingAnimation";
import { IpRestrictedPage } from "./IpRestrictedPage";
import { useErrorRecovery } from "./use-error-recovery";
import { Recovery, useStaleBuildRecovery } from "./use-stale-build-recovery";

interface ErrorBoundaryProps {
  error: unknown;
  /** The boundary covers the whole window, so no navigation is visible beside it. */
  isMainView?: boolean;
}

function getActions(type: ErrorType, isMainView: boolean): ErrorAction[] {
  const { actions } = errorContent[type];
  // With the whole window covered there is no navigation to leave by, so where `hostBridge` exists
  // the way to the inbox is exchanged for logging out.
  const needsLogOut = type === ErrorType.Forbidden && isMainView && globalThis.hostBridge !== undefined;
  return needsLogOut
    ? actions.map((action) => (action === ErrorAction.GoToInbox ? ErrorAction.LogOut : action))
    : actions;
}

/** What a route shows instead of a screen that failed: a reload, a new sign-in, or what went wrong. */
export function ErrorBoundary({ error, isMainView = false }: ErrorBoundaryProps) {
  const navigate = useNavigate();
  useErrorRecovery(error);
  const recovery = useStaleBuildRecovery(error);
  // While the recovery says to wait, the error is presented as a network problem, whatever its own
  // type is.
  const type = recovery === Recovery.Wait ? ErrorType.NetworkError : getErrorType(error);
  useForgetPage(type === ErrorType.NotFound || type === ErrorType.Forbidden);
  const isReloading = recovery === Recovery.Reload;
  const isSignedOut = isApiError(error) && error.status === HttpStatus.Unauthorized;

  useEffect(() => {
    // A page that is about to reload neither logs the error nor leaves for another route.
    if (isReloading) return;
    if (error instanceof Error) logError("A screen has failed", error);
    if (isSignedOut) void navigate("/auth/error");
  }, [error, isReloading, isSignedOut, navigate]);

  if (isReloading) return <FullscreenLoadingAnimation id="stale-build-reload" />;
  // Fills the time between this render and the navigation that the effect starts.
  if (isSignedOut) return <FullscreenLoadingAnimation id="error-boundary-loading-animation" />;
  if (isIpNotAllowedError(error)) return <IpRestrictedPage />;
  const { message, details, icon } = errorContent[type];
  return <ErrorBox message={message} details={details} icon={icon} actions={getActions(type, isMainView)} />;
}
