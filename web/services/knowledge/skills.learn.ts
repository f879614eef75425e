import { unwrap } from "@/foundation/http/api-client";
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
  mutationFn: ({ data }: Variables) => unwrap(skillsClient().cancelLearning(data)),
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});
