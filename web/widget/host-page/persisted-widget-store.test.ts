/*
 * Runs the persisted store against a Map in place of localStorage and against fake timers. Opening
 * a store again under the same key plays a page reload, and two stores open at once play two tabs.
 * The schema, the writing of changed fields and the stream to the other frame are thus tested
 * together, through the store's own methods.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createPersistedWidgetStore } from "./persisted-widget-store";
import { applyStateDiff, type StateDiff } from "./state-diff";

const KEY = "widget";
const open = () => createPersistedWidgetStore({ application: { language: "de" } }, { persistKey: KEY });

beforeEach(() => {
  const items = new Map<string, string>();
  // A missing key must read as null, as in the Web Storage API, whereas Map.get would give
  // undefined. Map.set needs its map as `this`, hence the bind.
  vi.stubGlobal("localStorage", { getItem: (key: string) => items.get(key) ?? null, setItem: items.set.bind(items) });
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("only the schema's fields are written, without what belongs to one page view", () => {
  const store = open();
  store.setApplicationState({ dropAreaVisible: true });
  // The changed field is not in the schema, so the new snapshot equals the last written one and
  // nothing is stored.
  expect(localStorage.getItem(KEY)).toBeNull();

  store.setCurrentView("FAQ");
  store.setApplicationState({
    visibility: { state: "hidden", forced: true },
    mirroweGreeting: { hidden: false, isVisible: true, transitionState: "visible", text: "Hi" },
  });
  // One changed field is enough to store the whole schema, which has 27 keys. A field without a
  // value still gets an entry, holding just its expiry.
  expect(Object.keys(JSON.parse(localStorage.getItem(KEY) ?? ""))).toHaveLength(27);
  const reopened = open();
  const { visibility, mirroweGreeting, language, dropAreaVisible } = reopened.getApplicationState();
  expect([visibility, language, dropAreaVisible, reopened.getCurrentView()]).toEqual([
    { state: "minimized" },
    "de",
    false,
    "FAQ",
  ]);
  // The text "Hi" was saved as currentMessage. isVisible is not saved, so its false comes from the
  // state the store starts with.
  expect(mirroweGreeting).toEqual({ hidden: false, hasSeen: false, isVisible: false, currentMessage: "Hi" });
});

test("a list can get shorter, and two tabs keep each other's changes", () => {
  const [first, second] = [open(), open()];
  const invitation = first.getApplicationState("invitation");
  first.setApplicationState({ invitation: { ...invitation, hiddenIds: ["a", "b"] } });
  first.setApplicationState({ invitation: { ...invitation, hiddenIds: ["b"] } });
  // This store still holds an empty list, but that equals its own last snapshot. Only muted counts
  // as changed, and the ids are taken from storage.
  second.setApplicationState({ muted: true });
  expect(open().getApplicationState()).toMatchObject({ muted: true, invitation: { hiddenIds: ["b"] } });
});

test("what is sent from one tab is no longer the draft of another, which never writes it back", () => {
  const tabs: ((event: object) => void)[] = [];
  vi.stubGlobal("addEventListener", (_: string, listener: (event: object) => void) => tabs.push(listener));
  const [first, second] = [open(), open()];
  // The event is also sent to the store that wrote, which a browser wouldn't do. That store finds
  // the draft equal to what it last wrote and ignores it.
  const write = (messageDraft: string) => {
    first.setApplicationState({ messageDraft });
    for (const notify of tabs) notify({ key: KEY });
  };
  write("Hello");
  expect(second.getApplicationState("messageDraft")).toBe("Hello");
  first.setApplicationState({ messageDraft: "Hello, you" });
  // No event has announced the longer draft here. Since "Hello" was recorded as written when it
  // arrived, this write carries only muted and "Hello, you" stays stored.
  second.setApplicationState({ muted: true });
  expect(open().getApplicationState("messageDraft")).toBe("Hello, you");
  write("");
  expect(second.getApplicationState("messageDraft")).toBe("");

  for (const messageInput of ["Do you", ""]) {
    first.updateView("minimized", { messageInput });
    for (const notify of tabs) notify({ key: KEY });
    expect(second.getView("minimized")?.messageInput).toBe(messageInput);
  }
});

// An expiry of 1 is a millisecond after the epoch, so long past. In the second case muted is not
// wrapped in an entry, and visibility has not expired but is null where its default is an object.
test.each([
  ["has expired", JSON.stringify({ muted: { value: true, expires: 1 } })],
  ["has another shape", JSON.stringify({ muted: true, visibility: { value: null, expires: 9e15 } })],
  ["is no JSON", "{"],
])("a stored value that %s is ignored", (_, stored) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.setItem(KEY, stored);
  expect(open().getApplicationState()).toMatchObject({ muted: false, visibility: { state: "minimized" } });
});

test("the other frame gets the state, then each turn's changes and events in order, without requests", async () => {
  const store = open();
  const messages: [string, unknown][] = [];
  store.startStateSync({ emit: (name, arg) => messages.push([name, arg]) });
  await store.syncing();
  store.addChat({ id: "chat" });
  const { id } = store.sendEvent("chat", { type: "message" });
  void store.requestUpdateChat("chat", { active: false });
  store.removeEvent("chat", id);
  // Only the full state is sent at once. The rest is queued until a timeout runs.
  expect(messages.map(([name]) => name)).toEqual(["state"]);

  vi.runAllTimers();
  const [[, initial] = [], ...rest] = messages;
  const names = rest.map(([name, arg]) => (name === "store_event" ? (arg as string[])[0] : name));
  expect(names).toEqual(["state_diff", "state_diff", "send_event", "state_diff", "remove_event"]);
  const diffs = rest.flatMap(([name, diff]) => (name === "state_diff" ? (diff as StateDiff) : []));
  // Replaying the diffs over the first message must give the current state, so a lost or misplaced
  // diff would show here.
  expect(applyStateDiff(initial, diffs)).toEqual(store.getState());
});
