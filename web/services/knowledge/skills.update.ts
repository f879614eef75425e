/*
 * Renames a source only after comparing the name the user started from with the current one.
 */
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { skillQuery } from "./skills.get";
import { skillsClient } from "./skills.instance";

interface SourceUpdate {
  data: { id: string; name: string };
  /** The name that the user has changed. */
  opened: string;
}

/** Renames a source. */
export const useUpdateSkill = createMutationHook({
  async mutationFn({ data, opened }: SourceUpdate) {
    // This has to come before the update: if the fetch or the guard throws, the new name is never
    // sent.
    guardText(opened, data.name, (await skillQuery.fetch(data.id)).name, data.id);
    return unwrap(skillsClient().update(data));
  },
  onSuccess: (_, { data: { id } }) => skillQuery.invalidate(id),
});
