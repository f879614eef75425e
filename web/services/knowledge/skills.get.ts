/*
 * Fetches a learned source by its id and keeps its cached content in step with it. The fetch and
 * `cacheSkill` both compare the new record with the cached one before it is replaced, and drop the
 * content if `learned_at` differs.
 */
import { unwrap } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { createEntityQuery } from "@/foundation/query/resource";
import type { LearnedSource } from "./knowledge.types";
import { readLearnedSource } from "./read-sources";
import { skillsClient } from "./skills.instance";
import { skillsKeys } from "./skills.keys";
import { SkillsApiError } from "./skills-api.error";
import { discardSourceContent } from "./structure/discard-source-content";

/** Drops the cached pages of a source that has been learned again since its record was cached. */
function discardOutdatedContent({ id, learned_at }: LearnedSource): void {
  const cached = readLearnedSource(id);
  // Without a cached record there is no date to compare, so nothing is dropped. A change from null
  // to a date counts as a difference.
  if (cached && cached.learned_at !== learned_at) discardSourceContent(id);
}

/** A learned website or file. */
export const skillQuery = createEntityQuery<LearnedSource>({
  getKey: skillsKeys.getSkill,
  async fetch(id) {
    // Asks the list endpoint for a single id; an empty list becomes a "not found" error.
    const [skill] = await unwrap(skillsClient().list({ ids: [id] }));
    if (!skill) throw new SkillsApiError(`Skill not found for skillId: ${id}`, { status: HttpStatus.NotFound });
    discardOutdatedContent(skill);
    return skill;
  },
  freshness: "listed",
});

export function cacheSkill(skill: LearnedSource): void {
  // Has to come before `set`: afterwards the cached date would equal the new one, and outdated
  // pages would stay.
  discardOutdatedContent(skill);
  skillQuery.set(skill.id, skill);
}
