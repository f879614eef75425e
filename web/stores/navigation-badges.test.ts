/*
 * Checks how the badges of leaves roll up into their groups, and that an update of anything else
 * is refused. The tests share the one store of the module and read the results back from its state
 * through `badge`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { initialState, type NavigationBadge, navigationBadgesStore } from "./navigation-badges";

const dot: NavigationBadge = { type: "dot" };
const high = (count: number): NavigationBadge => ({ type: "counter", count, priority: "high" });
const low = (count: number): NavigationBadge => ({ type: "counter", count, priority: "low" });
const badge = (id: string) => navigationBadgesStore.getState().badges[id]?.value;

// `setState` merges, so `updateBadge` survives this reset of the two data fields.
beforeEach(() => navigationBadgesStore.setState(initialState));

// In the third row, the dot stays with the chats, while the inbox sees a dot beside a high 1 and
// shows the number.
test.each<{ leaves: Record<string, NavigationBadge>; chats: NavigationBadge; inbox: NavigationBadge }>([
  { leaves: { "inbox.chats.my_chats": high(3), "inbox.chats.queued": high(2) }, chats: high(5), inbox: high(5) },
  { leaves: { "inbox.chats.unassigned": dot }, chats: dot, inbox: dot },
  { leaves: { "inbox.chats.unassigned": dot, "inbox.tickets.open": high(1) }, chats: dot, inbox: high(1) },
  { leaves: { "inbox.chats.queued": low(7) }, chats: dot, inbox: dot },
  { leaves: { "inbox.chats.unassigned": { type: "alert" } }, chats: dot, inbox: dot },
  { leaves: { "inbox.chats.queued": high(2), "inbox.chats.my_chats": null }, chats: high(2), inbox: high(2) },
])("sums $leaves into the parent groups", ({ leaves, chats, inbox }) => {
  const { updateBadge } = navigationBadgesStore.getState();
  for (const [id, value] of Object.entries(leaves)) updateBadge(id, { value });
  expect([badge("inbox.chats"), badge("inbox")]).toEqual([chats, inbox]);

  // Clearing the leaves one by one must bring the groups back to null, not to a dot or a count of
  // 0.
  for (const id of Object.keys(leaves)) updateBadge(id, { value: null });
  expect([badge("inbox.chats"), badge("inbox")]).toEqual([null, null]);
});

test("refuses groups and unknown ids with a warning", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { updateBadge, badges } = navigationBadgesStore.getState();
  updateBadge("inbox.chats", { value: dot });
  updateBadge("inbox.nowhere", { value: dot });
  expect(warn.mock.calls).toEqual([
    ["Cannot update badge for non-leaf node: inbox.chats"],
    ["No item found with badge ID: inbox.nowhere"],
  ]);
  // The same object as before: a refused update publishes no new state.
  expect(navigationBadgesStore.getState().badges).toBe(badges);
});
