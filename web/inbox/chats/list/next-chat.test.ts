/*
 * Checks which chat follows "b", given the ids now listed and the order remembered from before, if
 * there is one.
 */
import { expect, test } from "vitest";
import { chooseNextChat } from "./next-chat";

// An order without "b" is ignored. If the list lacks "b" too, its index is -1, so the search for
// one below starts at the list's first id: ["x", "a"] gives "x". With ["b"] as the order there are
// no neighbours, and the list's first other id is taken.
test.each([
  { what: "the one below", listed: ["a", "b", "c"], before: undefined, next: "c" },
  { what: "the one above the last", listed: ["a", "b"], before: undefined, next: "a" },
  { what: "none after the only one", listed: ["b"], before: undefined, next: undefined },
  { what: "the one that stood below", listed: ["a", "c", "d"], before: ["a", "b", "c", "d"], next: "c" },
  { what: "the next that is left below", listed: ["a", "d"], before: ["a", "b", "c", "d"], next: "d" },
  { what: "the nearest that is left above", listed: ["x", "a"], before: ["x", "a", "b", "c"], next: "a" },
  { what: "the first of an unknown order", listed: ["x", "a"], before: undefined, next: "x" },
  { what: "the first, given another chat's order", listed: ["x", "a"], before: ["a", "x"], next: "x" },
  {
    what: "the one that stood below, though it is now in the queue",
    listed: ["a", "c", "x", "b"],
    before: ["a", "b", "c"],
    next: "c",
  },
  {
    what: "the queue's first, when it was the last of the agent's own",
    listed: ["x", "b", "y"],
    before: ["b"],
    next: "x",
  },
  { what: "none of an empty list", listed: [], before: ["a", "b"], next: undefined },
])("after a chat comes $what", ({ listed, before, next }) => {
  expect(chooseNextChat("b", listed, before)).toBe(next);
});
