/*
 * Decides which chat canned responses are listed and in what order. Team, search, visibility,
 * suggestions and auto-tags must all match, and a filter that is not set lets every response
 * through. Since tags holds shortcuts and events together, searching and sorting use the
 * shortcuts, while the suggestion filter looks at the events alone.
 */
import { isCannedResponseEvent } from "@/services/configuration/canned-responses/canned-response-events";
import type { CannedChatsFilters, ChatCannedResponse } from "@/stores/automations";
import { matchesSearch } from "../matches-search";

/** The two options of a chip that stand for "has any" and "has none". */
export const SUGGESTION_KEYS = { any: "__all_suggestions__", none: "__no_suggestion__" };
export const AUTOTAG_KEYS = { any: "__all_tagged__", none: "__not_tagged__" };

export const getShortcuts = ({ tags }: ChatCannedResponse): string[] =>
  tags.filter((tag) => !isCannedResponseEvent(tag));

/**
 * Choices within one filter add up. With the none key and "event:rated-bad" chosen, a response
 * without events passes by the former and one with that event by the latter.
 */
const matchesKeys = (chosen: string[], own: string[], { any, none }: typeof SUGGESTION_KEYS) =>
  chosen.length === 0 || chosen.includes(own.length > 0 ? any : none) || own.some((key) => chosen.includes(key));

export const hasFilters = ({ visibility, suggested, autotags }: CannedChatsFilters): boolean =>
  (visibility ?? "All") !== "All" || suggested.length > 0 || autotags.length > 0;

/** The matching responses, by their first shortcut. A negative team stands for all. */
export function filterChatResponses(
  responses: ChatCannedResponse[],
  teamId: number,
  search: string,
  { visibility, suggested, autotags }: CannedChatsFilters,
): ChatCannedResponse[] {
  const sortKey = (canned: ChatCannedResponse) => getShortcuts(canned)[0] ?? canned.text;
  // filter returns a new array, so the sort does not reorder the caller's. Visibility is tested by
  // exclusion: null equals neither word and so passes private and shared responses alike.
  return responses
    .filter(
      (canned) =>
        (teamId < 0 || canned.group_id === teamId) &&
        matchesSearch(search, [canned.text, ...getShortcuts(canned)]) &&
        visibility !== (canned.is_private ? "Shared" : "Private") &&
        matchesKeys(suggested, canned.tags.filter(isCannedResponseEvent), SUGGESTION_KEYS) &&
        matchesKeys(autotags, canned.autotags.tags, AUTOTAG_KEYS),
    )
    .sort((a, b) => sortKey(a).localeCompare(sortKey(b)));
}
