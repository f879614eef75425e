/*
 * Matches a settings path to an installed channel application. The loader waits for the installed
 * applications before the component asks about one. The component reads the first path segment as
 * a slug, finds the application id for it and either publishes the channel's route state or
 * redirects.
 */
import { useLocation, useParams } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { ensureInstalledApplications } from "@/services/applications/applications.list-installed";
import { useIsAppInstalled } from "@/services/applications/use-installed-apps";
import {
  getChannelNameByAppId,
  getIntegratedChatChannelAppId,
  getIntegratedChatChannelKeyBySlug,
} from "@/services/configuration/properties/integrated-chat-channel";
import { useChannelRouteState } from "./ChannelsProvider";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export async function loader(): Promise<null> {
  await ensureInstalledApplications();
  return null;
}

/** Takes every settings path without a route of its own. What isn't an installed channel's leads to the settings. */
export default function ChannelAppRoute() {
  const { "*": path = "" } = useParams();
  const { search } = useLocation();
  const [slug = ""] = path.split("/");
  const key = getIntegratedChatChannelKeyBySlug(slug);
  const appId = key ? getIntegratedChatChannelAppId(key) : "";
  const isInstalled = useIsAppInstalled({ id: appId });
  // A hook can't be skipped, so undefined is passed when nothing is installed. For "telegram/bots"
  // with "?tab=1" the slug is "telegram" and the route "telegram/bots?tab=1".
  useChannelRouteState(isInstalled ? { slug, route: path + search, channel: getChannelNameByAppId(appId) } : undefined);
  return isInstalled ? null : <Redirect to={SettingsPaths.ROOT} />;
}
