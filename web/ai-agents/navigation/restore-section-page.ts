import { stripBasename } from "@/foundation/links/strip-basename";
import {
  isInsideTeamSection,
  isRestorableTeamPath,
  isTeamSectionRoot,
  toCanonicalAiAgentPath,
} from "@/foundation/paths/ai-agent-paths";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { useSectionNavigationStore } from "@/stores/section-navigation";

/**
 * The page last open in the section, for someone who enters it at its bare path; null for those who come from one of
 * its pages. It is forgotten, so this must not run for a prefetch; the section's layout remembers it again.
 */
export function takeRememberedPage(requestUrl: string): string | null {
  if (!isTeamSectionRoot(stripBasename(new URL(requestUrl).pathname))) return null;
  // During a navigation the window still shows the page that is being left.
  if (isInsideTeamSection(stripBasename(location.pathname))) return null;
  const { lastPathnameBySection, clearLastPathname } = useSectionNavigationStore.getState();
  const pathname = lastPathnameBySection.team;
  const inSettings = isTeamManagementInSettings();
  if (!pathname || !isRestorableTeamPath({ pathname, inSettings })) return null;
  clearLastPathname("team");
  return toCanonicalAiAgentPath({ pathname, inSettings });
}
