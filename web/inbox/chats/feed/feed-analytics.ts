/*
 * Tells from the current path whether an archived chat is open, and reports clicks on feed cards
 * with that.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { track } from "@/services/analytics/analytics.instance";
import { isArchivedChatLocation } from "@/services/analytics/chats/chat-placement";

/**
 * Reads the path at the moment of the call, so a caller shouldn't keep the result across
 * navigation.
 */
export const isInArchive = (): boolean => isArchivedChatLocation(getLocationFromPathname(getCurrentPath()));

export function trackFeedCardClick(action: "view_details" | "copy_url", target: "ticket" | "custom_form"): void {
  track().feedCardClicked({ action, location: isInArchive() ? "archived_chat" : "active_chat", navigate_to: target });
}
