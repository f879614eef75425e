import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import type { NewWebsiteSource } from "./knowledge.types";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

/** Lets agents learn a website. */
export const useAddWebsiteSource = createMutationHook({
  mutationFn: ({ data }: { data: NewWebsiteSource }) => unwrap(skillsClient().addUrl(data)),
  onSuccess: () => Promise.all([skillsQuery.invalidate(), internalAgentsQuery.invalidate()]),
});
