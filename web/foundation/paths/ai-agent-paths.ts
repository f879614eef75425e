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

/** Rewrites an AI agent path for the section's current placement; other paths are returned unchanged. */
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

/** Whether the AI agents section may restore a remembered page; teammate pages have moved to the settings. */
export function isRestorableTeamPath({ pathname, inSettings }: Placement & { pathname: string }): boolean {
  if (!isInsideTeamSection(pathname)) return false;
  return !inSettings || [OWN_SECTION, IN_TEAM_SECTION, "/team/mirrowes"].some((base) => isAtOrBelow(pathname, base));
}
