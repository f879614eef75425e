import { stripBasename } from "@/foundation/links/strip-basename";
import {
  isInsideTeamSection,
  isRestorableTeamPath,
  isTeamSectionRoot,
  toCanonicalAiAgentPath,
} from "@/foundation/paths/ai-agent-paths";
import { getLastPage } from "@/routing/sections/last-page";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";

/** The page last open in the section, for someone who enters it at its bare path and not from one of its pages. */
export function findRememberedPage(request: Request): string | null {
  if (!isTeamSectionRoot(stripBasename(new URL(request.url).pathname))) return null;
  // During a navigation the window still shows the page that is being left.
  if (isInsideTeamSection(stripBasename(location.pathname))) return null;
  const pathname = getLastPage("team", request);
  const inSettings = isTeamManagementInSettings();
  if (!pathname || !isRestorableTeamPath({ pathname, inSettings })) return null;
  return toCanonicalAiAgentPath({ pathname, inSettings });
}
