/*
 * Completes a browser sign-in and redirects to the page the agent wanted, or to the setup if the
 * address has `sign_up`. On the way it stores the remaining query parameters for the onboarding
 * and lets the tracking step change the destination. The loader either throws a redirect or fails,
 * so the screen people can see here is the error boundary's.
 */
import { isEmptyObject, omit } from "es-toolkit";
import { useEffect } from "react";
import { replace, useRouteError } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { logError } from "@/foundation/observability/log-error";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { authService } from "@/services/auth/auth.instance";
import { handoffParamsStorage } from "@/services/onboarding/handoff-params";
import { markSignUpCompleted } from "@/services/onboarding/setup.instance";
import { takeOverPage } from "../root/load-signed-in-agent";
import { injectSignUpTrackingParams } from "../root/sign-up-tracking";
import { SIGN_UP_PARAM } from "./paths";

/**
 * These belong to the sign-in itself and are kept out of the stored handoff parameters.
 */
const OAUTH_RESPONSE_PARAMS = ["code", "state", "error", "error_description"];

/** Where the accounts service returns to after a sign-in. */
export async function loader({ request }: { request: Request }) {
  const { searchParams } = new URL(request.url);
  const wantedPath = await authService().completeAuthentication();
  if (!wantedPath) throw new Error("Failed to complete authentication");
  await takeOverPage();
  const path = searchParams.has(SIGN_UP_PARAM) ? onboardingPaths.setup : wantedPath;
  markSignUpCompleted();
  // For example, `?code=a&state=b&sign_up=1&plan=team` leaves `{ plan: "team" }`. Of a repeated
  // name, `Object.fromEntries` keeps the last value.
  const handoff = omit(Object.fromEntries(searchParams), [...OAUTH_RESPONSE_PARAMS, SIGN_UP_PARAM]);
  if (!isEmptyObject(handoff)) handoffParamsStorage().saveHandoffParams(handoff);
  const tracked = await injectSignUpTrackingParams(new URL(path, location.origin));
  // The origin was added just to build a `URL` from a relative path, so the redirect takes the
  // path, query and hash without it.
  throw replace(tracked ? tracked.pathname + tracked.search + tracked.hash : path);
}

/** Never rendered; the router complains about a route without a component. */
export default function AuthCallbackRoute() {
  return null;
}

/** A sign-in response is single-use, so a reload would fail again; offer a new sign-in instead. */
export function ErrorBoundary() {
  const error = useRouteError();
  useEffect(() => logError("The sign-in has failed", error), [error]);
  const { message, icon } = errorContent[ErrorType.Unauthorized];
  return (
    <ErrorBox
      message={message}
      details="The sign-in has expired or was begun somewhere else. Go to your inbox to try again."
      icon={icon}
      actions={[ErrorAction.StartAgain]}
    />
  );
}
