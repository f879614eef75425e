import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { skillQuery } from "./skills.get";
import { skillsClient } from "./skills.instance";

/** Renames a source. */
export const useUpdateSkill = createMutationHook({
  mutationFn: ({ data }: { data: { id: string; name: string } }) => unwrap(skillsClient().update(data)),
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});
