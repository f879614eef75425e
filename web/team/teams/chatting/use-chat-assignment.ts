/*
 * Tells whether a team assigns its chats manually and, from that, which members can get chats now.
 * The assignment comes from the group's and the license's properties; useChatAvailability takes it
 * as an argument, so a form can pass a value that isn't saved yet. toManualRoutingUpdate builds
 * the matching update request.
 */
import { usePrefetchQuery, useSuspenseQuery } from "@tanstack/react-query";
import { getRoutingStatus, useRoutingStatuses } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { isManualRoutingGroup } from "@/services/configuration/properties/manual-routing";
import { groupPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { GroupChatsPropertyName } from "@/services/configuration/properties/property-names";
import { getBotStatus } from "../../roles/teammate-identity";
import type { TeamMember } from "../team-member";
import { isAiAgent } from "./use-chatting-members";

const namespace = PropertyNamespace.Chats;
/** No push tells of a colleague's change. */
const REFRESH_INTERVAL = 15_000;

export function useChattingTeamManualRouting(groupId: number): boolean {
  // Starts the license request before the group's query suspends the component. Without it the two
  // would load one after the other.
  usePrefetchQuery(licensePropertiesQuery.getOptions({ namespace }));
  const request = { group_id: groupId, namespace, name_prefix: GroupChatsPropertyName.MANUAL_ROUTING };
  const { data: group } = useSuspenseQuery({
    ...groupPropertiesQuery.getOptions(request),
    staleTime: REFRESH_INTERVAL,
    refetchInterval: REFRESH_INTERVAL,
    refetchOnWindowFocus: true,
  });
  return isManualRoutingGroup(group.properties, licensePropertiesQuery.useSuspenseQuery({ namespace }).data);
}

/**
 * The property is written as 1 or 0, not as a boolean.
 */
export const toManualRoutingUpdate = (groupId: number, isManual: boolean) => ({
  group_id: groupId,
  properties: { [namespace]: { [GroupChatsPropertyName.MANUAL_ROUTING]: isManual ? 1 : 0 } },
});

/** Who of a team's members gets its chats now. With manual assignment, AI agents are blocked: they can't pick chats. */
export function useChatAvailability(members: TeamMember[], isManualRouting: boolean) {
  // Called for its effect on the component, as its result isn't used: getStatus reads through a
  // plain function, which can't cause a render.
  useRoutingStatuses();
  const isBlocked = (member: TeamMember) => isManualRouting && isAiAgent(member);
  function getStatus(member: TeamMember): RoutingStatus {
    // Comes before the lookup, so a blocked AI agent isn't counted even if its own status says it
    // accepts chats. With three accepting members, one of them an AI agent, manual assignment
    // gives 2.
    if (isBlocked(member)) return RoutingStatus.NotAcceptingChats;
    const status = getRoutingStatus(member.id)?.status;
    return member.botLabel ? getBotStatus(status) : (status ?? RoutingStatus.Offline);
  }
  return {
    getStatus,
    hasBlockedMembers: members.some(isBlocked),
    accepting: members.filter((member) => getStatus(member) === RoutingStatus.AcceptingChats).length,
  };
}
