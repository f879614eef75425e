import { safeAppPath } from "../links/safe-app-path";
import { PLAYBOOK } from "./location-name";

/** The query parameter that says where the skill builder was opened from. */
export const SKILL_ORIGIN_PARAM = "from";

const AI_AGENT_PAGE = /^(?:\/team)?\/ai-agents\/([^/]+)\/(?:skills|overview|walkthrough)$/;

/** The pages that open the skill builder. An untrusted URL may not return to any other. */
const ORIGINS = [
  new RegExp(`^${PLAYBOOK}(/|$)`),
  AI_AGENT_PAGE,
  /^(\/team)?\/ai-agents\/[^/]+\/launch-guide$/,
  /^\/inbox\/tickets\/(grid\/)?[^/]+\/[^/]+$/,
  /^\/inbox\/chats(\/[^/]+){2,3}$/,
  /^\/inbox\/ai-agents(\/[^/]+){2,4}$/,
  /^\/settings\/customers\/qualification$/,
];

const parse = (path: string) => new URL(path, "http://page");

/** The page to return to, with its query and fragment; null for one that isn't allowed. */
export function normalizeSkillOrigin(value: string | null | undefined): string | null {
  const path = safeAppPath(value);
  if (!path || path.includes("\\")) return null;
  const { pathname, search, hash } = parse(path);
  return ORIGINS.some((origin) => origin.test(pathname)) ? pathname + search + hash : null;
}

export function withSkillOrigin(path: string, from: string | null | undefined): string {
  const origin = normalizeSkillOrigin(from);
  if (!origin) return path;
  const { pathname, searchParams, hash } = parse(path);
  searchParams.set(SKILL_ORIGIN_PARAM, origin);
  return `${pathname}?${searchParams}${hash}`;
}

export function getSkillOrigin(searchParams: URLSearchParams): string | null {
  return normalizeSkillOrigin(searchParams.get(SKILL_ORIGIN_PARAM));
}

/** The id of the AI agent whose page opened the builder, if any. @public */
export function getSkillOriginAgentId(path: string): string | null {
  return parse(path).pathname.match(AI_AGENT_PAGE)?.[1] ?? null;
}
