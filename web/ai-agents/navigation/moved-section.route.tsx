import { type ClientLoaderFunctionArgs, data, Navigate, useLocation } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { toCanonicalAiAgentPath } from "@/foundation/paths/ai-agent-paths";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";

const getPresentPath = (pathname: string): string =>
  toCanonicalAiAgentPath({ pathname, inSettings: isTeamManagementInSettings() });

export function clientLoader({ request }: ClientLoaderFunctionArgs): null {
  const path = stripBasename(new URL(request.url).pathname);
  if (getPresentPath(path) === path) throw data(null, { status: 404 });
  return null;
}

/** Redirects addresses from the time when AI agents were part of the team section. A loader wouldn't get the fragment. */
export default function MovedSection() {
  const { pathname, search, hash } = useLocation();
  return <Navigate to={{ pathname: getPresentPath(pathname), search, hash }} replace />;
}
