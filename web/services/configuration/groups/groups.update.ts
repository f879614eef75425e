import { rebaseUpdate, toRecords } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { updateMemberTeamLists } from "./group-members";
import { groupQuery } from "./groups.get";
import { type GroupChanges, groupsClient } from "./groups.instance";

const toFields = ({ agent_priorities, ...group }: Partial<GroupChanges>) => ({
  ...group,
  members: toRecords(agent_priorities),
});

async function rebaseGroup(id: number, edited: Partial<GroupChanges>, opened: Partial<GroupChanges>) {
  const fetchStored = async () => toFields(await groupQuery.fetch(String(id)));
  const { members, ...changes } = await rebaseUpdate(toFields(opened), toFields(edited), fetchStored, id);
  return { ...changes, agent_priorities: members && Object.fromEntries(members.map(({ id, value }) => [id, value])) };
}

export const useUpdateGroup = createMutationHook({
  async mutationFn({
    id,
    opened,
    ...edited
  }: GroupChanges & { opened?: Partial<GroupChanges> }): Promise<GroupChanges> {
    const changes = { ...(opened ? await rebaseGroup(id, edited, opened) : edited), id };
    await unwrap(groupsClient().update(changes));
    return changes;
  },
  async onSuccess({ id, agent_priorities }) {
    if (agent_priorities) void updateMemberTeamLists(id, agent_priorities);
    await groupQuery.invalidate(String(id));
  },
});
