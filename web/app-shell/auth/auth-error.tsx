import { replace } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { authRedirectGuard } from "@/services/auth/auth-redirect-guard.instance";
import { prepareNewSignIn } from "./prepare-new-sign-in";

let newSignIn: Promise<string> | undefined;

/**
 * Signs the agent in again after a refusal. Requests are refused in groups, and each refusal leads here: all of
 * them leave for the same address. Only a page that comes back and is refused at once shows the error.
 */
export async function clientLoader() {
  if (authRedirectGuard().shouldRedirect()) {
    authRedirectGuard().markRedirected();
    newSignIn = prepareNewSignIn();
  }
  if (newSignIn) throw replace(await newSignIn);
  return null;
}

export default function AuthErrorPage() {
  const { message, details, icon } = errorContent[ErrorType.Unauthorized];
  return (
    <ErrorBox message={message} details={details} icon={icon} actions={[ErrorAction.Reload, ErrorAction.LogOut]} />
  );
}
