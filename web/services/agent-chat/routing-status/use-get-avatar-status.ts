import { useSyncedQueryData } from "@/foundation/query/hooks";
import { getRoutingStatus, routingStatusesQuery } from "./routing-status";
import { routingStatusKeys } from "./routing-status.keys";
import { type AvatarStatus, toAvatarStatus } from "./routing-status-display";

/** The status dot of a teammate's avatar; undefined while their routing status is unknown. */
export function useGetAvatarStatus(agentId: string): AvatarStatus | undefined {
  routingStatusesQuery.useQuery();
  return useSyncedQueryData(routingStatusKeys.getRoutingStatus, () =>
    toAvatarStatus(getRoutingStatus(agentId)?.status),
  );
}
