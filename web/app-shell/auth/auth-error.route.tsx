import { ErrorBox } from "@/design-system/error-box/ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "@/design-system/error-box/error-content";
import { noop } from "@/foundation/async/noop";
import { renewSignIn } from "./renew-sign-in";

/** Where a page goes whose session was refused. */
export async function loader() {
  const url = await renewSignIn();
  if (!url) return null;
  location.replace(url);
  // The page is leaving; nothing may be rendered in the meantime.
  return new Promise<never>(noop);
}

export default function AuthErrorPage() {
  const { message, details, icon } = errorContent[ErrorType.Unauthorized];
  return (
    <ErrorBox message={message} details={details} icon={icon} actions={[ErrorAction.Reload, ErrorAction.LogOut]} />
  );
}
