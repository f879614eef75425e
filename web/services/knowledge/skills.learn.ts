import type { ApiResult } from "@/foundation/http/api-client";
import { isRefusal } from "@/foundation/http/api-error";
import { createMutationHook } from "@/foundation/query/resource";
import { skillQuery } from "./skills.get";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

interface Variables {
  data: { id: string };
}

/** A refusal means that the source has been learned or deleted since the page heard of it. */
async function changeLearning(call: Promise<ApiResult<unknown>>): Promise<void> {
  const { error } = await call;
  if (isRefusal(error)) await skillsQuery.invalidate();
  if (error) throw error;
}

/** Learns a source again, or for the first time after a failure. */
export const useLearnSkill = createMutationHook({
  mutationFn: ({ data }: Variables) => changeLearning(skillsClient().learn(data)),
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});

export const useCancelSkillLearning = createMutationHook({
  mutationFn: ({ data }: Variables) => changeLearning(skillsClient().cancelLearning(data)),
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});
