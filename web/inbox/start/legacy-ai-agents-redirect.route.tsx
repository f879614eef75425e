import { Navigate, useLocation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";

const OLD_PREFIX = "/inbox/ai-agent";

/** Keeps links from the time of a single AI agent working. */
export default function LegacyAiAgentsRedirect() {
  const { pathname, search, hash } = useLocation();
  return (
    <Navigate to={{ pathname: AppPaths.aiAgents.base + pathname.slice(OLD_PREFIX.length), search, hash }} replace />
  );
}
