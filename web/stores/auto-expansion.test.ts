/*
 * Covers the rules for opening a card by itself when a conversation gets new triggers. The
 * functions take a state and return the next one, so the tests pass each result on to the
 * following call.
 */
import { expect, test } from "vitest";
import { type AutoExpansionState, hasUnseenTrigger, markTriggersSeen, recordTriggers } from "./auto-expansion";

test("a first view counts everything as seen; what comes later opens the card until it is marked as seen", () => {
  let state = recordTriggers(undefined, "chat", ["a", "b"]);
  expect(state).toEqual({ expandedConversations: [], seenTriggers: { chat: ["a", "b"] } });

  state = recordTriggers(state, "chat", ["a", "b", "c"]);
  expect(hasUnseenTrigger(state, "chat", ["a", "b", "c"])).toBe(true);

  state = markTriggersSeen(state, "chat", ["c"]);
  expect(hasUnseenTrigger(state, "chat", ["a", "b", "c"])).toBe(false);
});

test("auto-expands a card for at most five conversations, and keeps recording their triggers", () => {
  let state: AutoExpansionState | undefined;
  // The first call starts from undefined. The sixth chat is over the limit, so it isn't expanded,
  // but its triggers are stored.
  for (const chat of ["1", "2", "3", "4", "5", "6"]) state = recordTriggers(state, `chat ${chat}`, ["a"], true);
  expect(state?.expandedConversations).toEqual(["chat 1", "chat 2", "chat 3", "chat 4", "chat 5"]);
  expect(state?.seenTriggers).toHaveProperty("chat 6");
});

test("remembers the fifty conversations touched last and changes nothing for a repeated view", () => {
  let state = recordTriggers(undefined, "chat 0", ["a"]);
  for (let at = 1; at < 50; at++) state = recordTriggers(state, `chat ${at}`, ["a"]);
  // `toBe` demands the same object, not an equal one.
  expect(recordTriggers(state, "chat 49", ["a"])).toBe(state);

  // Seeing chat 0 again makes it the newest, so chat 50 pushes out chat 1 instead.
  state = recordTriggers(state, "chat 0", ["a"]);
  state = recordTriggers(state, "chat 50", ["a"]);
  expect(Object.keys(state.seenTriggers)).toHaveLength(50);
  expect(state.seenTriggers).toHaveProperty("chat 0");
  expect(state.seenTriggers).not.toHaveProperty("chat 1");
});
