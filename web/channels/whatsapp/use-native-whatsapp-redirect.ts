/*
 * Publishes a route of the channel app to the shared channel state, and moves the browser to the
 * channel's settings path if it is elsewhere. With the native channel on, it does neither.
 */
import { useEffect } from "react";
import { useLocation, useNavigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { useIsNativeWhatsAppEnabled } from "@/services/whatsapp/use-is-native-whatsapp-enabled";
import { useChannelRouteState } from "../frame/ChannelsProvider";

const SLUG = "whatsapp";

interface RedirectOptions {
  /** A route of the WhatsApp channel app. */
  to: string;
  shouldReplacePath?: boolean;
}

/** Hands a route to the WhatsApp channel app, unless the native channel is in use. */
export function useNativeWhatsAppRedirect({ to, shouldReplacePath = true }: RedirectOptions): void {
  const isNative = useIsNativeWhatsAppEnabled();
  const navigate = useNavigate();
  const { pathname, search, hash } = useLocation();
  const path = SettingsPaths.CHANNEL(SLUG);
  // Comparing the paths keeps the effect from navigating again once it has arrived.
  const mustReplace = !isNative && shouldReplacePath && pathname !== path;
  useEffect(() => {
    if (mustReplace) void navigate(path + hash, { replace: true });
  }, [mustReplace, navigate, path, hash]);
  const channel = getIntegratedChatChannelName(SLUG);
  // A hook can't be skipped, so undefined stands for no route. The query string travels in the
  // route, as `whatsapp` with `?a=1` gives `whatsapp?a=1`, while the hash stays in the address.
  useChannelRouteState(isNative ? undefined : { slug: SLUG, route: to + search, channel });
}
