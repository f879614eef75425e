/*
 * Gives Messenger and WhatsApp the label, busy flag and click handler of a button that connects
 * them. Both exported hooks pass their own login hook's result to one shared hook. That hook
 * starts the login, reports the outcome to analytics and, on success alone, navigates to the
 * channel's settings.
 */
import { useNavigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { LoginOptions, MetaChannel } from "@/services/facebook/use-facebook-auth";
import { useOmnichannelAnalytics } from "../../analytics/use-omnichannel-analytics";
import { useMessengerAuth } from "../../messenger/use-messenger-auth";
import { useWhatsAppAuth } from "../../whatsapp/sign-up/use-whatsapp-auth";
import { ChatRoutingStrings } from "../chat-routing-strings";
import type { ConnectAction } from "./channel-rule-adapter";

/**
 * The part of a login hook's result that the shared code relies on, so either channel's hook fits.
 */
interface FacebookAuth {
  login: (options: LoginOptions) => Promise<unknown>;
  isLoggingIn: boolean;
}

/** Logs in to Facebook, and goes on to the channel's settings. */
function useFacebookConnectAction(channel: MetaChannel, { login, isLoggingIn }: FacebookAuth): ConnectAction {
  const navigate = useNavigate();
  const analytics = useOmnichannelAnalytics(channel);
  const track = (status: string) => analytics.trackChannelSetupButtonClicked("settings", status, "chat_routing");

  function onSuccess() {
    track("success");
    void navigate(SettingsPaths.CHANNEL(channel));
  }

  return {
    label: ChatRoutingStrings.emptyState.notConnected.connectFacebookButton,
    isConnecting: isLoggingIn,
    onConnect: () => void login({ onSuccess, onError: () => track("failed") }),
  };
}

/**
 * The login hook runs as an argument, before the shared hook's own hooks, in the same order on
 * every render.
 */
export const useMessengerConnectAction = () => useFacebookConnectAction("messenger", useMessengerAuth());
export const useWhatsAppConnectAction = () => useFacebookConnectAction("whatsapp", useWhatsAppAuth());
