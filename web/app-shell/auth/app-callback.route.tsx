import { useEffect } from "react";
import { replace, useLoaderData, useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { authService } from "@/services/auth/auth.instance";
import { APP_SIGN_IN_PATH } from "./paths";

/** Where the system browser hands a sign-in back to the desktop application. */
export async function clientLoader({ request }: { request: Request }) {
  const code = new URL(request.url).searchParams.get("code");
  if (!code) return { errorMessage: "No code provided in the URL. Please try again." };
  const path = await authService().completeAppAuthentication(code);
  if (path) throw replace(path);
  return { errorMessage: "Failed to complete authentication. Please try again." };
}

export default function AppCallbackPage() {
  const { errorMessage } = useLoaderData<typeof clientLoader>();
  const navigate = useNavigate();

  useEffect(() => {
    showToast({ kind: "error", content: errorMessage });
    void navigate(APP_SIGN_IN_PATH);
  }, [errorMessage, navigate]);
  return null;
}
