import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import type { LearnedSource, NewWebsiteSource } from "./knowledge.types";
import { SkillsApiError } from "./skills-api.error";

/** The websites and files that agents have learned. */
export const skillsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/ai-agents/skills/",
    ErrorClass: SkillsApiError,
  });
  return { addUrl: (json: NewWebsiteSource) => client.post<LearnedSource>("add-url", { json }) };
});
