import { isAtOrBelow } from "./is-at-or-below";

/** Where teammates and teams are managed. AI agents are a section of their own when that is in the settings. */
interface Placement {
  inSettings: boolean;
}

const OWN_SECTION = "/ai-agents";
const IN_TEAM_SECTION = "/team/ai-agents";

const getBase = ({ inSettings }: Placement) => (inSettings ? OWN_SECTION : IN_TEAM_SECTION);

export function buildAiAgentPaths(placement: Placement) {
  const base = getBase(placement);
  return {
    section: placement.inSettings ? OWN_SECTION : "/team",
    base,
    copilot: `${base}/copilot`,
    copilotKnowledge: `${base}/copilot/knowledge`,
    agent: (agentId: string, tab?: string) => `${base}/${agentId}${tab ? `/${tab}` : ""}`,
  };
}

/** The path in the current placement of the section; others come back as they are. */
export function toCanonicalAiAgentPath({ pathname, inSettings }: Placement & { pathname: string }): string {
  const outdated = getBase({ inSettings: !inSettings });
  if (isAtOrBelow(pathname, outdated)) return getBase({ inSettings }) + pathname.slice(outdated.length);
  return inSettings ? pathname.replace(/^\/team\/?(?=[?#]|$)/, OWN_SECTION) : pathname;
}

export function isTeamSectionPath(pathname: string): boolean {
  return /^\/(team|ai-agents)(\/|$)/.test(pathname);
}

export function isTeamSectionRoot(pathname: string): boolean {
  const page = pathname.replace(/[?#].*$/, "").replace(/\/+$/, "");
  return ["/team", IN_TEAM_SECTION, OWN_SECTION].includes(page);
}

/** A page that the section remembers as the last one open. */
export function isInsideTeamSection(pathname: string): boolean {
  return isTeamSectionPath(pathname) && !isTeamSectionRoot(pathname);
}

/** Whether the section of the AI agents may open at a remembered page: teammates have left it for the settings. */
export function isRestorableTeamPath({ pathname, inSettings }: Placement & { pathname: string }): boolean {
  if (!isInsideTeamSection(pathname)) return false;
  return !inSettings || [OWN_SECTION, IN_TEAM_SECTION, "/team/mirrowes"].some((base) => isAtOrBelow(pathname, base));
}
