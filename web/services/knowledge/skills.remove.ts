import { noop } from "@/foundation/async/noop";
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeSourceFromAiAgents } from "../ai-agents/agents/agents.list";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

/** Deletes a website or file for every agent. */
export const useRemoveSkill = createMutationHook({
  mutationFn: ({ data }: { data: { id: string } }) => unwrapDeletion(skillsClient().remove(data)),
  async onSuccess(_, { data: { id } }) {
    skillsQuery.removeId(id);
    removeSourceFromAiAgents(id);
    // The source is gone, whether or not the list can be read.
    await skillsQuery.fetch().catch(noop);
  },
});
