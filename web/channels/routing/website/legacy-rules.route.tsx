/*
 * Shows the website rules without channel tabs, unless the channels view applies, in which case
 * the loader redirects to that view's list before anything renders.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { shouldUseChannelsView } from "@/services/channels/should-use-channels-view";
import { CHANNEL_PARAM, ChatRoutingChannel, isMessagingRoutingChannel } from "../chat-routing-channel";
import { RulesPage } from "../list/RulesPage";
import { WebsiteWidgetRulesContent } from "./list/WebsiteWidgetRulesContent";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export async function loader({ request }: LoaderFunctionArgs): Promise<Response | null> {
  if (!(await shouldUseChannelsView())) return null;
  // The requested channel selects the list path, and a value that the check rejects leads to the
  // website widget's list. The whole query string is appended unchanged, so other parameters
  // survive the redirect.
  const { searchParams, search } = new URL(request.url);
  const channel = searchParams.get(CHANNEL_PARAM);
  return redirect(
    chatRoutingPaths.list(isMessagingRoutingChannel(channel) ? channel : ChatRoutingChannel.WebsiteWidget) + search,
  );
}

/** The one list that users of the legacy products have. */
export default function LegacyRulesRoute() {
  return (
    <RulesPage showChannelTabs={false} editorBasePath={chatRoutingPaths.legacyEditorBase}>
      <WebsiteWidgetRulesContent editorBasePath={chatRoutingPaths.legacyEditorBase} />
    </RulesPage>
  );
}
