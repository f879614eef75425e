import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { createMutationHook } from "@/foundation/query/resource";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { isSameWebsite } from "../websites/ensure-website-has-https";
import { findUnusedSources } from "./find-unused-sources";
import type { LearnedSource, NewWebsiteSource } from "./knowledge.types";
import { readLearnedSource } from "./read-sources";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

/**
 * An attempt that was cut off before an agent got the website leaves it in no list, where nobody can delete it. Such a
 * remainder makes way for the next attempt.
 */
async function addWebsite(website: NewWebsiteSource): Promise<LearnedSource> {
  const { result, error } = await skillsClient().addUrl(website);
  if (!error) return result;
  if (error.status !== HttpStatus.Conflict) throw error;
  const isSame = (id: string) => isSameWebsite(readLearnedSource(id)?.url ?? "", website.url);
  const { learned: remainders } = await findUnusedSources((await skillsQuery.fetch()).filter(isSame));
  if (remainders.length === 0) throw error;
  for (const id of remainders) await unwrapDeletion(skillsClient().remove({ id }));
  return unwrap(skillsClient().addUrl(website));
}

/** Lets agents learn a website. */
export const useAddWebsiteSource = createMutationHook({
  mutationFn: ({ data }: { data: NewWebsiteSource }) => addWebsite(data),
  onSuccess: () => Promise.all([skillsQuery.invalidate(), internalAgentsQuery.invalidate()]),
});
