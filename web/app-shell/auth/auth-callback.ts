import { replace } from "react-router";
import { authService } from "@/services/auth/auth.instance";
import { markSignUpCompleted } from "@/services/onboarding/setup.instance";

/** Where the accounts service returns to after a sign-in. */
export async function clientLoader() {
  const path = await authService().completeAuthentication();
  if (!path) throw new Error("Failed to complete authentication");
  markSignUpCompleted();
  throw replace(path);
}

/** Never drawn; the router complains about a route without a component. */
export default function AuthCallbackRoute() {
  return null;
}
