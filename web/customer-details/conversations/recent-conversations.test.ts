/*
 * Checks how chats and tickets merge into a newest-first list of at most five, and which "view
 * all" choice a customer's thread and ticket counts lead to.
 */
import { expect, test } from "vitest";
import { type ConversationEntry, getViewAllType, pickRecent } from "./recent-conversations";

test("lists the five newest conversations, and a thread that is also archived as active", () => {
  const on = (day: number) => `2026-03-0${day}T10:00:00Z`;
  const entries: ConversationEntry[] = [
    { id: "T", type: "activeChat", chatId: "C", date: on(5) },
    { id: "T", type: "archivedChat", date: on(5) },
    ...[1, 2, 3, 4, 6].map((day) => ({ id: `K${day}`, type: "ticket" as const, date: on(day) })),
  ];
  // Seven entries go in. The archived T is dropped as the second with its id, and K1, the oldest
  // of the six left, is cut off.
  const recent = pickRecent(entries);
  expect(recent.map(({ id }) => id)).toEqual(["K6", "T", "K4", "K3", "K2"]);
  expect(recent[1]?.type).toBe("activeChat");
});

test.each([
  [{ threads_count: 2, tickets_count: 2 }, undefined],
  [{ threads_count: 2, tickets_count: 3 }, "both"],
  [{ threads_count: 9 }, "chats"],
  [{ tickets_count: 9 }, "tickets"],
])("%o offers to view all of: %s", (statistics, type) => {
  expect(getViewAllType(statistics)).toBe(type);
});
