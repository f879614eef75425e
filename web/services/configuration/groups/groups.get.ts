import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type ChattingTeam, GroupField } from "../configuration.types";
import { groupsClient } from "./groups.instance";
import { groupsKeys } from "./groups.keys";

export const GROUP_FIELDS: GroupField[] = [GroupField.AgentPriorities, GroupField.RoutingStatus];

export const groupQuery = createEntityQuery<ChattingTeam>({
  getKey: groupsKeys.get,
  fetch: (id) => unwrap(groupsClient().get({ id: Number(id), fields: GROUP_FIELDS })),
  freshness: "pushed",
});
