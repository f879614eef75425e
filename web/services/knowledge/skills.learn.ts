import { unwrap } from "@/foundation/http/api-client";
import { isRefusal } from "@/foundation/http/api-error";
import { createMutationHook } from "@/foundation/query/resource";
import { skillQuery } from "./skills.get";
import { skillsClient } from "./skills.instance";

interface Variables {
  data: { id: string };
}

/** Learns a source again, or for the first time after a failure. */
export const useLearnSkill = createMutationHook({
  mutationFn: ({ data }: Variables) => unwrap(skillsClient().learn(data)),
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});

export const useCancelSkillLearning = createMutationHook({
  async mutationFn({ data }: Variables) {
    const { error } = await skillsClient().cancelLearning(data);
    // The learning ended before the page heard of it.
    if (isRefusal(error)) await skillQuery.invalidate(data.id);
    if (error) throw error;
  },
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});
