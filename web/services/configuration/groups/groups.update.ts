import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { updateMemberTeamLists } from "./group-members";
import { groupQuery } from "./groups.get";
import { type GroupChanges, groupsClient } from "./groups.instance";

export const useUpdateGroup = createMutationHook({
  async mutationFn({
    id,
    opened,
    ...edited
  }: GroupChanges & { opened?: Partial<GroupChanges> }): Promise<GroupChanges> {
    const changes = { id, ...(await groupQuery.rebase(String(id), edited, opened)) };
    await unwrap(groupsClient().update(changes));
    return changes;
  },
  async onSuccess({ id, agent_priorities }) {
    if (agent_priorities) void updateMemberTeamLists(id, agent_priorities);
    await groupQuery.invalidate(String(id));
  },
});
