/*
 * Finishes a desktop sign-in from the code in the address, then leaves at once. The loader throws
 * its redirect on success, so the data it returns is an error message in both remaining cases: no
 * code, or a code that yields no path. The component draws nothing; it shows that message as a
 * toast and goes back to the desktop sign-in page.
 */
import { useEffect } from "react";
import { replace, useLoaderData, useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { authService } from "@/services/auth/auth.instance";
import { takeOverPage } from "../root/load-signed-in-agent";
import { APP_SIGN_IN_PATH, SIGN_UP_PARAM } from "./paths";

/** Where the system browser hands a sign-in back to the desktop application. */
export async function loader({ request }: { request: Request }) {
  const { searchParams } = new URL(request.url);
  const code = searchParams.get("code");
  if (!code) return { errorMessage: "No code provided in the URL. Please try again." };
  const path = await authService().completeAppAuthentication(code);
  if (path) {
    await takeOverPage();
    // A `sign_up` parameter outranks the returned path, even when its value is empty.
    throw replace(searchParams.has(SIGN_UP_PARAM) ? onboardingPaths.setup : path);
  }
  return { errorMessage: "Failed to complete authentication. Please try again." };
}

export default function AppCallbackPage() {
  const { errorMessage } = useLoaderData<typeof loader>();
  const navigate = useNavigate();

  useEffect(() => {
    showToast({ kind: "error", content: errorMessage });
    void navigate(APP_SIGN_IN_PATH);
  }, [errorMessage, navigate]);
  return null;
}
