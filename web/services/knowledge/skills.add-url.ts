import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents.list";
import type { NewWebsiteSource } from "./knowledge.types";
import { skillsClient } from "./skills.instance";
import { skillsKeys } from "./skills.keys";

/** Lets agents learn a website. */
export const useAddWebsiteSource = createMutationHook({
  mutationFn: ({ data }: { data: NewWebsiteSource }) => unwrap(skillsClient().addUrl(data)),
  async onSuccess() {
    await invalidateQuery(skillsKeys.list);
    await queryClient().invalidateQueries({ queryKey: internalAgentsQuery.getKey() });
  },
});
