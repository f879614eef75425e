import { replace } from "react-router";
import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { renewSignIn } from "./renew-sign-in";

/** Where a page goes whose session was refused. */
export async function clientLoader() {
  const url = await renewSignIn();
  if (url) throw replace(url);
  return null;
}

export default function AuthErrorPage() {
  const { message, details, icon } = errorContent[ErrorType.Unauthorized];
  return (
    <ErrorBox message={message} details={details} icon={icon} actions={[ErrorAction.Reload, ErrorAction.LogOut]} />
  );
}
