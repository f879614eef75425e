/*
 * Pins down the similarity threshold, the tag order and the word-pair measure of auto-tagging.
 */
import { expect, test } from "vitest";
import { getTagsToApply, matchCannedResponse } from "./autotag-match";

test("applies the tags of responses that are more than a tenth intact, the best match last", () => {
  const entries = [11, 10, 90, 0].map((similarity, id) => ({ id, similarity, cannedRemnants: similarity }));
  expect(getTagsToApply(entries, (id) => [`tag${id}`, "shared"])).toEqual(["tag0", "shared", "tag2"]);
});

// The response has four pairs. "You can return it" keeps "you can" and "can return", so 2 of 4
// gives 50.
test.each([
  ["Sure! You can return the plant, Ann.", 100],
  ["You can return it", 50],
  ["The order can reach you", 0],
])("measures how much of a response is left in %j", (sent, similarity) => {
  expect(matchCannedResponse(1, "You can return the plant.", sent).similarity).toBe(similarity);
});
