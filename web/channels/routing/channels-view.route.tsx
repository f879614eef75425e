import { Outlet, redirect } from "react-router";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { shouldUseChannelsView } from "@/services/channels/should-use-channels-view";

/** Users of the legacy products keep their single list of website rules. */
export async function loader(): Promise<Response | null> {
  return (await shouldUseChannelsView()) ? null : redirect(chatRoutingPaths.base);
}

export default function ChannelsViewLayout() {
  return <Outlet />;
}
