import { createContext, type ReactNode, use, useEffect, useMemo, useState } from "react";
import { PageHeader } from "@/design-system/page/Page";
import { useWidgetFlow } from "@/routing/frames/use-widget-flow";
import { ClientType } from "@/services/configuration/properties/client-types";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { LegacyChannelApps } from "./LegacyChannelApps";

export interface ChannelRouteState {
  /** The first path segment of the channel's page. */
  slug: string;
  /** The path inside the channel's page, with the query string. */
  route: string;
  /** The channel's display name. */
  channel: string;
}

interface ChannelsContextValue {
  routeState: ChannelRouteState | undefined;
  navigateTo: (state: ChannelRouteState) => void;
  reset: () => void;
}

const ChannelsContext = createContext<ChannelsContextValue | null>(null);

export function useChannelsContext(): ChannelsContextValue {
  const value = use(ChannelsContext);
  if (!value) throw new Error("useChannelsContext must be used within a ChannelsProvider");
  return value;
}

/** Holds the routing state for as long as the calling route is shown. */
export function useChannelRouteState(state: ChannelRouteState | undefined): void {
  const { navigateTo, reset } = useChannelsContext();
  const { slug, route = "", channel = "" } = state ?? {};
  useEffect(() => {
    if (slug) navigateTo({ slug, route, channel });
    return reset;
  }, [slug, route, channel, navigateTo, reset]);
}

function ChannelHeader({ channel }: { channel: string }) {
  const flow = useWidgetFlow();
  if (channel === getIntegratedChatChannelName(ClientType.TWILIO)) return null;
  if (channel === getIntegratedChatChannelName(ClientType.FACEBOOK_MESSENGER) && flow === "new") return null;
  return <PageHeader title={channel} />;
}

/** Knows which channel's application is being shown, and renders it under its header. */
export function ChannelsProvider({ children }: { children: ReactNode }) {
  const [routeState, navigateTo] = useState<ChannelRouteState>();
  const [reset] = useState(() => () => navigateTo(undefined));
  const value = useMemo(() => ({ routeState, navigateTo, reset }), [routeState, reset]);
  return (
    <ChannelsContext value={value}>
      {routeState?.channel && <ChannelHeader channel={routeState.channel} />}
      {children}
      <LegacyChannelApps slug={routeState?.slug} />
    </ChannelsContext>
  );
}
