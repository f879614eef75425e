/*
 * Reads every source in one request and passes each to cacheSkill, so that screens can look a
 * source up by its id without a request of its own.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { KNOWLEDGE_FRESHNESS } from "./knowledge-freshness";
import { cacheSkill } from "./skills.get";
import { skillsClient } from "./skills.instance";
import { skillsKeys } from "./skills.keys";

/** All learned websites and files. */
export const skillsQuery = createListQuery({
  key: skillsKeys.list,
  fetch: () => unwrap(skillsClient().list()),
  getId: (skill) => skill.id,
  setEntity: (_, skill) => cacheSkill(skill),
  freshness: KNOWLEDGE_FRESHNESS,
});
