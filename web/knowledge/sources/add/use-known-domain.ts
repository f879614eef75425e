/*
 * Checks a typed URL against the agent's cached sources, comparing domains only and counting just
 * the sources with the depth of a full-website scan.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { extractHostname } from "@/foundation/validation/links";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { ScanMode } from "@/services/knowledge/knowledge-hub";
import { skillsKeys } from "@/services/knowledge/skills.keys";

const getDomain = (url = "") =>
  extractHostname(/^https?:\/\//i.test(url) ? url : `https://${url}`)?.replace(/^www\./, "");

/** The domain of the URL, if the AI agent has learned all of it. */
export function useKnownDomain(url: string, agentId = ""): string | undefined {
  // Without an agent the query stays off.
  const { data: agent } = aiAgentQuery.useQuery(agentId, { enabled: agentId !== "" });
  const sources = useCachedEntities<LearnedSource>(agent?.sources, skillsKeys.getSkill);
  const domain = getDomain(url.trim());
  const isKnown = sources.some(
    (source) => source.depth === ScanMode["Full website"].maxDepth && getDomain(source.url) === domain,
  );
  return isKnown ? domain : undefined;
}
