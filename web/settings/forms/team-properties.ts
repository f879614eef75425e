import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { HookOptions } from "@/foundation/query/resource";
import { groupPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import type { GroupProperties, PropertyNamespace } from "@/services/configuration/properties/properties.types";

/** The language of the texts that these screens edit. */
export const englishTexts = (groupId: number) => ({ group_id: groupId, language: "en" });

/** A team's properties of one namespace. No push reports a colleague's change, so they go stale. */
export function useTeamProperties(
  groupId: number,
  namespace: PropertyNamespace,
  options?: HookOptions<GroupProperties>,
) {
  const query = groupPropertiesQuery.useQuery(
    { group_id: groupId, namespace },
    { staleTime: MS_PER_MINUTE, ...options },
  );
  return { query, values: query.data?.properties[namespace] ?? {} };
}
