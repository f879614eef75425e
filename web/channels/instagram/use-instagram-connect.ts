/*
 * Wraps the Instagram redirect mutation with click tracking, for connecting and reconnecting
 * alike.
 */
import { useInstagramRedirect } from "@/services/instagram/use-instagram-redirect";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";

interface ConnectOptions {
  action: "connect" | "reconnect";
  tracking?: { location: string; placement?: string };
}

/** Starts Instagram's consent. Its outcome is reported by the settings page, to which it returns. */
export function useInstagramConnect({ action, tracking = { location: "settings" } }: ConnectOptions) {
  const { mutate, isPending } = useInstagramRedirect();
  const analytics = useOmnichannelAnalytics("instagram");
  // Called without a status for the click itself and with "failed" if the mutation fails, so a
  // failed attempt is tracked twice.
  const track = (status?: string) =>
    analytics.trackChannelActionButtonClicked(tracking.location, action, status, tracking.placement);

  // Reconnecting passes the id of the account; connecting a new one leaves it out.
  function connect(accountId?: string): void {
    track();
    mutate(accountId, { onError: () => track("failed") });
  }

  return { connect, isConnecting: isPending };
}
