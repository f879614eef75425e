import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { updateMemberTeamLists } from "./group-members";
import { groupQuery } from "./groups.get";
import { type GroupChanges, groupsClient } from "./groups.instance";

export const useUpdateGroup = createMutationHook({
  mutationFn: (changes: GroupChanges) => unwrap(groupsClient().update(changes)),
  async onSuccess(_, { id, agent_priorities }) {
    if (agent_priorities) void updateMemberTeamLists(id, agent_priorities);
    await groupQuery.invalidate(String(id));
  },
});
