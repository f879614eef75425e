import { useLocation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Redirect } from "@/routing/Redirect";

const OLD_PREFIX = "/inbox/ai-agent";

/** Keeps links from the time of a single AI agent working. */
export default function LegacyAiAgentsRedirect() {
  const { pathname, search } = useLocation();
  return <Redirect to={AppPaths.aiAgents.base + pathname.slice(OLD_PREFIX.length) + search} />;
}
