import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { updateMemberTeamLists } from "./group-members";
import { groupQuery } from "./groups.get";
import { groupsClient, type NewGroup } from "./groups.instance";
import { groupsQuery } from "./groups.list";

const createGroup = createListedOnce(groupsQuery, {
  create: (group: NewGroup): Promise<{ id: number }> => unwrap(groupsClient().create(group)),
  isRequested: (made, { name }) => made.name === name,
  async update({ id }, group) {
    await unwrap(groupsClient().update({ ...group, id }));
    return { id };
  },
});

export const useCreateGroup = createMutationHook({
  mutationFn: createGroup,
  async onSuccess(response, { agent_priorities }) {
    const id = String(response.id);
    if (agent_priorities) void updateMemberTeamLists(response.id, agent_priorities);
    await groupQuery.prefetch(id);
    await groupsQuery.addId(id);
  },
});
