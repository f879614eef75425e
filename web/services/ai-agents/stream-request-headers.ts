import { authService } from "../auth/auth.instance";

/** Headers for requests whose response is an event stream. */
export async function streamRequestHeaders(): Promise<Record<string, string>> {
  const token = await authService().getAccessToken();
  return {
    Accept: "text/event-stream",
    "Content-Type": "application/json",
    ...(token && { Authorization: `Bearer ${token}` }),
  };
}
