/*
 * Sends the requests about learned sources through one shared client, which fixes the base URL,
 * the path prefix and the error class. The calls hand back the client's result as it comes. Their
 * callers decide what a failure means, by unwrapping the result or by looking at its error first.
 * Listing and adding declare the type of their answer, while the remaining calls leave it open.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import type { LearnedSource, NewWebsiteSource } from "./knowledge.types";
import { SkillsApiError } from "./skills-api.error";

interface AgentsOfSource {
  id: string;
  /** Internal agents. */
  agent_ids: string[];
}

/** The websites and files that agents have learned. Every call is a POST, also those that only read. */
export const skillsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/ai-agents/skills/",
    ErrorClass: SkillsApiError,
  });
  return {
    list: (json: { ids?: string[] } = {}) => client.post<LearnedSource[]>("list", { json }),
    addUrl: (json: NewWebsiteSource) => client.post<LearnedSource>("add-url", { json }),
    // The form goes out as `body` instead of `json`, because JSON can't carry a file.
    addFile: (body: FormData) => client.post<LearnedSource>("add-file", { body }),
    learn: (json: { id: string }) => client.post("learn", { json }),
    cancelLearning: (json: { id: string }) => client.post("cancel-learning", { json }),
    update: (json: { id: string; name: string }) => client.post("update", { json }),
    remove: (json: { id: string }) => client.post("remove", { json }),
    assignToAgents: (json: AgentsOfSource) => client.post("assign-to-agents", { json }),
    unassignFromAgents: (json: AgentsOfSource) => client.post("unassign-from-agents", { json }),
  };
});
