/*
 * Works out which teams use manual routing, from each team's own setting or else the workspace's,
 * and builds the request that loads the team settings.
 */
import {
  type GroupProperties,
  type GroupsPropertiesRequest,
  type Properties,
  PropertyNamespace,
} from "./properties.types";
import { ChatsPropertyName, GroupChatsPropertyName } from "./property-names";

const MANUAL = 1;
const AS_THE_WORKSPACE = -1;

export const manualRoutingPropertiesRequest = (groupIds: number[]): GroupsPropertiesRequest => ({
  group_ids: groupIds,
  namespace: PropertyNamespace.Chats,
  name_prefix: GroupChatsPropertyName.MANUAL_ROUTING,
});

/** Whether a team's chats wait for an agent to pick them up, rather than being assigned. */
export function isManualRoutingGroup(groupProperties?: Properties, licenseProperties?: Properties): boolean {
  // Only a missing value becomes -1. A stored 0 stays, so such a team is off even when the
  // workspace is on.
  const own = groupProperties?.chats?.[GroupChatsPropertyName.MANUAL_ROUTING] ?? AS_THE_WORKSPACE;
  if (own !== AS_THE_WORKSPACE) return own === MANUAL;
  return licenseProperties?.chats?.[ChatsPropertyName.MANUAL_ROUTING] === true;
}

/**
 * A team that isn't in the list follows the workspace. The sort works on filter's new array, so
 * the caller's groupIds keep their order.
 */
export const getManualRoutingGroupIds = (
  groupIds: number[],
  groupPropertiesList: GroupProperties[] = [],
  licenseProperties?: Properties,
): number[] =>
  groupIds
    .filter((id) =>
      isManualRoutingGroup(groupPropertiesList.find((group) => group.id === id)?.properties, licenseProperties),
    )
    .sort((a, b) => a - b);
