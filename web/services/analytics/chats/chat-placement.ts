/*
 * Maps a pathname to the analytics placement of a chat list by resolving it to a location name
 * first. Three locations count as archives and all others fall back to CHATS, so callers have to
 * establish beforehand that the path belongs to the chats section.
 */
import { getLocationFromPathname, LocationName } from "@/foundation/paths/location-name";
import { AnalyticsPlacement } from "./chat-analytics.constants";

const ARCHIVES: LocationName[] = [LocationName.Archive, LocationName.AiAgentSolved, LocationName.AiAgentSold];

export const isArchivedChatLocation = (location: LocationName): boolean => ARCHIVES.includes(location);

export const getChatPlacementFromPathname = (pathname: string): AnalyticsPlacement =>
  isArchivedChatLocation(getLocationFromPathname(pathname)) ? AnalyticsPlacement.ARCHIVES : AnalyticsPlacement.CHATS;
