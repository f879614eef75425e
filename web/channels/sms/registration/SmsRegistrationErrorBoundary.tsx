/*
 * Decides what a registration route shows when it throws. SMS API errors other than 401 and 403
 * get a screen with a retry, and everything else goes to the general ErrorBoundary.
 */
import { useNavigate, useRevalidator, useRouteError } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { HttpStatus } from "@/foundation/http/http-status";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { SmsApiError } from "@/services/sms/sms-api.error";
import { BACK_TO_SMS_SETTINGS, SmsSubPage } from "../SmsSubPage";

export function SmsRegistrationErrorBoundary() {
  const error = useRouteError();
  // Loading again would not help a user who is signed out or lacks permission, so these two
  // statuses are left to the general boundary. A 500 or 404 from the SMS API gets the retry.
  const isLoadError =
    error instanceof SmsApiError && error.status !== HttpStatus.Unauthorized && error.status !== HttpStatus.Forbidden;
  return isLoadError ? <SmsRegistrationLoadError /> : <ErrorBoundary error={error} />;
}

function SmsRegistrationLoadError() {
  const navigate = useNavigate();
  // `revalidate` runs the route loaders again, and `state` keeps the button in its loading look
  // until they finish.
  const { revalidate, state } = useRevalidator();
  return (
    <SmsSubPage title="Register your number">
      <Alert
        kind="error"
        title="Registration details couldn’t load"
        actionsLayout="vertical"
        primaryButton={{ children: "Try again", loading: state === "loading", onClick: () => revalidate() }}
        secondaryButton={{ children: BACK_TO_SMS_SETTINGS.label, onClick: () => navigate(BACK_TO_SMS_SETTINGS.to) }}
      >
        Try again to load this number and its business profiles.
      </Alert>
    </SmsSubPage>
  );
}
