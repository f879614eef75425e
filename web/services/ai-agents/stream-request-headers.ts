import { authService } from "@/services/auth/auth.instance";

/** For requests that are answered by a stream of events. */
export async function streamRequestHeaders(): Promise<Record<string, string>> {
  const token = await authService().getAccessToken();
  return {
    Accept: "text/event-stream",
    "Content-Type": "application/json",
    ...(token && { Authorization: `Bearer ${token}` }),
  };
}
