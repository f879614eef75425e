import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { updateMemberTeamLists } from "./group-members";
import { groupQuery } from "./groups.get";
import { groupsClient, type NewGroup } from "./groups.instance";
import { groupsQuery } from "./groups.list";

export const useCreateGroup = createMutationHook({
  mutationFn: (group: NewGroup) => unwrap(groupsClient().create(group)),
  async onSuccess(response, { agent_priorities }) {
    const id = String(response.id);
    if (agent_priorities) void updateMemberTeamLists(response.id, agent_priorities);
    await groupQuery.prefetch(id);
    await groupsQuery.addId(id);
  },
});
