import { type ClientLoaderFunctionArgs, data, redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { toCanonicalAiAgentPath } from "@/foundation/paths/ai-agent-paths";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";

/** Redirects addresses from the time when AI agents were part of the team section. */
export function clientLoader({ request }: ClientLoaderFunctionArgs) {
  const { pathname, search } = new URL(request.url);
  const path = stripBasename(pathname);
  const canonical = toCanonicalAiAgentPath({ pathname: path, inSettings: isTeamManagementInSettings() });
  if (canonical === path) throw data(null, { status: 404 });
  return redirect(canonical + search);
}

export default function MovedSection() {
  return null;
}
