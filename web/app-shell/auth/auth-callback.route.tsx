import { useEffect } from "react";
import { replace, useRouteError } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { authService } from "@/services/auth/auth.instance";
import { markSignUpCompleted } from "@/services/onboarding/setup.instance";

/** Where the accounts service returns to after a sign-in. */
export async function clientLoader() {
  const path = await authService().completeAuthentication();
  if (!path) throw new Error("Failed to complete authentication");
  markSignUpCompleted();
  throw replace(path);
}

/** Never rendered; the router complains about a route without a component. */
export default function AuthCallbackRoute() {
  return null;
}

/** A sign-in response is single-use, so a reload would fail again; offer a new sign-in instead. */
export function ErrorBoundary() {
  const error = useRouteError();
  useEffect(() => errorMonitoring.captureException(error), [error]);
  const { message, icon } = errorContent[ErrorType.Unauthorized];
  return (
    <ErrorBox
      message={message}
      details="The sign-in has expired or was begun somewhere else. Go to your inbox to try again."
      icon={icon}
      actions={[ErrorAction.GoToInbox]}
    />
  );
}
