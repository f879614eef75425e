/*
 * Runs filterChatResponses over three sample responses and checks which ids come back and in what
 * order.
 */
import { expect, test } from "vitest";
import { type CannedChatsFilters, NO_CANNED_CHATS_FILTERS } from "@/stores/automations";
import { filterChatResponses } from "./filter-chat-responses";

/**
 * Only id 3 is private, which decides the visibility cases below.
 */
const canned = (id: number, text: string, tags: string[], group_id: number, autotags: string[] = []) => ({
  ...{ id, text, tags, group_id, is_private: id === 3, author_id: "" },
  autotags: { canned_id: String(id), tags: autotags },
});
const RESPONSES = [
  canned(1, "Your parcel is on its way", ["track"], 2, ["delivery"]),
  canned(2, "Hello there", ["hi", "event:chat-started"], 0),
  canned(3, "Sorry about that", ["event:rated-bad"], 0, ["complaint"]),
];

// The order follows the sort keys: 2 sorts by "hi", 3 has no shortcut and sorts by its text,
// "Sorry about that", and 1 sorts by "track", hence [2, 3, 1]. Team 0 is matched like a real
// group, unlike -1.
test.each<[number, string, Partial<CannedChatsFilters>, number[]]>([
  [-1, "", {}, [2, 3, 1]],
  [0, "", {}, [2, 3]],
  [-1, "#TRACK way", {}, [1]],
  [-1, "event", {}, []],
  [-1, "", { visibility: "Private" }, [3]],
  [-1, "", { visibility: "Shared", suggested: ["__all_suggestions__"] }, [2]],
  [-1, "", { suggested: ["__no_suggestion__", "event:rated-bad"] }, [3, 1]],
  [-1, "", { autotags: ["__not_tagged__"] }, [2]],
  [-1, "", { autotags: ["delivery"] }, [1]],
])("team %i, search %j and %j find %j", (team, search, filters, ids) => {
  const found = filterChatResponses(RESPONSES, team, search, { ...NO_CANNED_CHATS_FILTERS, ...filters });
  expect(found.map(({ id }) => id)).toEqual(ids);
});
