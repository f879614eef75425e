import { authService } from "../auth/auth.instance";

const TIMEOUT = 10_000;

/** A failure whose message can be shown to the agent. */
export class WebhookError extends Error {
  override name = "WebhookError";
}

/** The request carries the agent's access token. The page's own origin is HTTPS too, except on a developer's machine. */
const isSecure = ({ protocol, origin }: URL) => protocol === "https:" || origin === location.origin;

/** `url` must come from an installed application's own record. */
export async function sendWebhook(url: URL): Promise<void> {
  if (!isSecure(url)) throw new WebhookError("The app's webhook doesn't use HTTPS, so it wasn't sent.");
  const response = await fetch(url, {
    method: "POST",
    headers: { Authorization: `Bearer ${await authService().getAccessToken()}` },
    redirect: "error",
    signal: AbortSignal.timeout(TIMEOUT),
  });
  if (!response.ok) throw new WebhookError(`The app refused the webhook (status ${response.status}).`);
}
