/**
 * Builds the socket's URL from a base URL, a region and an optional compression setting.
 */
const SOCKET_PATH = "v3.5/agent/rtm/ws";

interface SocketUrl {
  baseUrl: string;
  getRegion: () => string | null;
  compress?: boolean;
}

export function buildAgentChatRtmUrl({ baseUrl, getRegion, compress }: SocketUrl): string {
  const region = getRegion();
  if (!region) throw new Error("Region not specified. Could not create RTM client url.");
  // Turns http into ws and https into wss. The base needs a trailing slash, or its last path
  // segment would be replaced.
  const url = new URL(SOCKET_PATH, baseUrl.replace(/^http/, "ws"));
  url.searchParams.set("region", region);
  if (compress !== undefined) url.searchParams.set("compress", String(compress));
  return url.href;
}
