/*
 * Describes how each routing status looks and sorts, and converts between routing statuses, avatar
 * dots and sort ranks. The table is the one source for both functions.
 */
import { RoutingStatus } from "./routing-status.types";

export type AvatarStatus = "available" | "unavailable" | "unknown";

interface RoutingStatusDisplay {
  avatarStatus: AvatarStatus;
  label: string;
  shortId: string;
  /**
   * Runs from 0 for accepting agents to 2 for offline ones.
   */
  sortRank: number;
}

export const ROUTING_STATUS_DISPLAY: Record<RoutingStatus, RoutingStatusDisplay> = {
  [RoutingStatus.AcceptingChats]: {
    avatarStatus: "available",
    label: "Accepting chats",
    shortId: "accept",
    sortRank: 0,
  },
  [RoutingStatus.NotAcceptingChats]: {
    avatarStatus: "unavailable",
    label: "Not accepting chats",
    shortId: "not-accept",
    sortRank: 1,
  },
  [RoutingStatus.Offline]: { avatarStatus: "unknown", label: "Offline", shortId: "offline", sortRank: 2 },
};

/** An agent known to be online is never shown as unknown, whatever the routing status. */
export function toAvatarStatus(status: RoutingStatus | undefined, isOnline?: boolean): AvatarStatus | undefined {
  // Being online outweighs the status: offline or undefined gives "unavailable" here.
  if (isOnline) return status === RoutingStatus.AcceptingChats ? "available" : "unavailable";
  // An undefined status stays undefined, which is different from "unknown".
  return status && ROUTING_STATUS_DISPLAY[status].avatarStatus;
}

/** @public */
export function avatarStatusRank(avatarStatus: AvatarStatus | undefined): number {
  // Each avatar status occurs once in the table, so the first match is the only one. Undefined
  // matches none and ranks as offline, 2.
  const display = Object.values(ROUTING_STATUS_DISPLAY).find((entry) => entry.avatarStatus === avatarStatus);
  return (display ?? ROUTING_STATUS_DISPLAY.offline).sortRank;
}
