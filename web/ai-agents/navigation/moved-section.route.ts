import { data, type LoaderFunctionArgs, redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { toCanonicalAiAgentPath } from "@/foundation/paths/ai-agent-paths";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";

/** Redirects addresses from the time when AI agents were part of the team section. */
export function loader({ request }: LoaderFunctionArgs): Response {
  const { pathname, search } = new URL(request.url);
  const path = stripBasename(pathname);
  const presentPath = toCanonicalAiAgentPath({ pathname: path, inSettings: isTeamManagementInSettings() });
  if (presentPath === path) throw data(null, { status: 404 });
  return redirect(presentPath + search);
}
