/*
 * Exercises the store through its public methods, with the real reducer, emitter and timeline
 * rules behind them. Most tests build a fresh store with one agent and one chat, act on it, and
 * compare what the state, the return value or the emitter shows. Two tables cover the many small
 * cases: calls that must be refused with an exact message, and event lists with the groups they
 * should form.
 */
import { expect, test, vi } from "vitest";
import { bindActionMethods, bindSelectors, createRequestActionMethod } from "./action-method";
import type { EventInput } from "./records.types";
import { getEntryEvent, timelineRules } from "./timeline";
import { createWidgetStore, type WidgetStore } from "./widget-store";

/**
 * The default author is the user that `createStore` adds, so a case names an author only when that
 * matters. Fields given by the case win over the defaults.
 */
const event = (id: string, fields: Partial<EventInput> = {}): EventInput => ({
  id,
  type: "message",
  author: "agent",
  ...fields,
});

/**
 * The user has to come before the chat, because `addChat` refuses events whose author it doesn't
 * know. Passing `timelineRules` matters too: without them the store would neither hide events nor
 * split groups by rule.
 */
function createStore(...events: EventInput[]): WidgetStore {
  const store = createWidgetStore({}, timelineRules);
  store.addUser({ id: "agent" });
  store.addChat({ id: "chat", events });
  return store;
}

const listIds = (store: WidgetStore) => store.getEvents("chat").map(({ id }) => id);

// Each row pairs the expected message with the call that should cause it. The casts let through
// arguments that the types would already reject, so that the checks at runtime are reached.
test.each<[string, (store: WidgetStore) => unknown]>([
  ['There is already a chat with "chat" ID. It has to be unique.', (store) => store.addChat({ id: "chat" })],
  [
    `Given user ("ghost") doesn't exist. You should add it first.`,
    (store) => store.addChat({ participants: ["other"], events: [event("x", { author: "ghost" })] }),
  ],
  ['If serverId is given ("b") it should match id ("a").', (store) => store.addChat({ id: "a", serverId: "b" })],
  [
    'There is no chat with "constructor" ID. You should add it first.',
    (store) => store.addEvent("constructor", event("x")),
  ],
  [
    `Specified author ("ghost") doesn't exist. You should add it first.`,
    (store) => store.addEvent("chat", event("x", { author: "ghost" })),
  ],
  [
    'There is already an event with "a" ID in this chat ("chat"). It has to be unique.',
    (store) => store.addHistoryEvents("chat", [event("x"), event("a")]),
  ],
  [
    'There is no "x" event in "chat" chat. You should add it first.',
    (store) => store.requestUpdateEvent("chat", "x", {}),
  ],
  ['Event with "a" ID has already serverId.', (store) => store.setEventServerId("chat", "a", "other")],
  [
    "The `author` of an event can't be changed this way.",
    (store) => store.updateEvent("chat", "a", { author: "x" } as object),
  ],
  [".off('*', ...) is not supported.", (store) => store.off("*" as never, () => {})],
  [
    ".off needs to be called with both type and handler arguments.",
    (store) => store.off("send_event", undefined as never),
  ],
  [
    "bindActionMethods expects a plain object with actionMethods as values.",
    (store) => bindActionMethods([] as never, store),
  ],
  [
    "bindSelectors expects a plain object with selectors as values.",
    (store) => bindSelectors([] as never, store.getState),
  ],
  [
    "You forgot to call `action` handler in REQUEST_UPDATE_CHAT creator.",
    (store) => createRequestActionMethod("UPDATE_CHAT", () => {}).requestActionMethod(store),
  ],
])("refuses with: %s", (message, act) => {
  // Several rows depend on this event: it supplies the duplicate id for the history row and the
  // existing `serverId` for the row that tries to set another.
  const store = createStore(event("a", { serverId: "a" }));
  const before = store.getState();
  expect(() => act(store)).toThrow(message);
  // Compares by identity, so even an equal copy of the state would fail. In the history row, "x"
  // is valid and comes before the duplicate "a"; it must not be stored on its own.
  expect(store.getState()).toBe(before);
});

test("history goes first, a second delivery is ignored, and a removed event leaves no mapping", () => {
  const store = createStore(event("c"));
  store.addHistoryEvents("chat", [event("a"), event("b")]);
  // The repeated "c" isn't an error, unlike a duplicate in added history. The call returns
  // undefined and leaves the order alone.
  expect(store.addEvent("chat", event("c"))).toBeUndefined();
  // "d" has a `serverId` that differs from its id, and it isn't added either.
  expect(store.addEvent("chat", event("d", { serverId: "other" }))).toBeUndefined();
  expect(listIds(store)).toEqual(["a", "b", "c"]);
  // The history events were given no `serverId`, yet "b" is found by one: its own id serves as
  // such.
  expect(store.getEventByServerId("chat", "b")?.id).toBe("b");

  store.setEventServerId("chat", "c", "server-c");
  store.removeEvent("chat", "c");
  expect(store.getChat("chat")?.events.serverIdsMapping).toEqual({ a: "a", b: "b" });
  // The previous state must still list "c". If removal changed the array in place, the id would be
  // gone here as well.
  expect(store.getPreviousState().chats.byIds.chat?.events.orderedIds).toEqual(["a", "b", "c"]);
});

test("a sent event is own, undelivered and stamped now, and is announced once it is stored", () => {
  const store = createStore();
  const heard: unknown[] = [];
  // Reading the ids inside the listener captures the state at the moment of the announcement,
  // which shows that storing came first.
  store.on("*", (type, payload) => heard.push([type, payload, listIds(store)]));
  const meta = { file: new File([], "a.txt") };
  // The author, timestamp and delivery flag given here are all meant to be overridden: the author
  // becomes the session user, 1 becomes the current time, and `delivered` becomes false.
  const sent = store.sendEvent("chat", { type: "message", author: "agent", timestamp: 1, delivered: true }, meta);
  expect(sent).toMatchObject({ own: true, delivered: false, author: store.getSessionUserId() });
  expect(sent.timestamp).toBeGreaterThan(1);
  // The list has exactly one item, so sending announces no separate `add_event`. The meta arrives
  // inside the payload, next to the event.
  expect(heard).toEqual([["send_event", { chat: "chat", event: sent, meta }, [sent.id]]]);
});

test("updateEvent merges properties, and setEventData replaces them", () => {
  const store = createStore(event("a", { properties: { text: "Hi", reaction: "👍" } }));
  // Only `text` is given, so `reaction` has to survive the merge.
  expect(store.updateEvent("chat", "a", { properties: { text: "Ho" } })?.properties).toEqual({
    text: "Ho",
    reaction: "👍",
  });
  // Here `reaction` disappears because the properties are replaced as a whole. `own` turns true
  // because the new author is the session user.
  const replaced = store.setEventData("chat", "a", { author: store.getSessionUserId(), properties: { text: "Mine" } });
  expect([replaced?.own, replaced?.properties]).toEqual([true, { text: "Mine" }]);
});

test("a request changes the state only once it is accepted", async () => {
  const store = createStore();
  // A function, since each half of the test needs a new request and a new promise.
  const rate = () => store.requestUpdateChat("chat", { properties: { rate: "good" } }, { source: "prompt" });
  // The handler must be listening before the request is made. Rejecting with the source checks two
  // things at once: that meta reaches the handler, and that its reason reaches the caller. `once`
  // keeps this refusal from answering the second request.
  store.once("request_update_chat", ({ reject, meta }) => reject(meta?.source));
  await expect(rate()).rejects.toBe("prompt");
  expect(store.getChat("chat")?.properties).toEqual({});

  store.once("request_update_chat", ({ resolve }) => resolve());
  await rate();
  expect(store.getChat("chat")?.properties).toEqual({ rate: "good" });
});

// `off` gets the function that was passed to `once`, so a caller needs no other handle to cancel
// it.
test("off also removes a handler that was added with once", () => {
  const store = createStore();
  const handler = vi.fn();
  store.once("render-minimized", handler);
  store.off("render-minimized", handler);
  store.emit("render-minimized");
  expect(handler).not.toHaveBeenCalled();
});

/**
 * A fixed timestamp of 0 makes the gaps between events depend on the case alone, not on the clock.
 */
const image = (id: string, fields?: Partial<EventInput>) =>
  event(id, { type: "image_preview", timestamp: 0, ...fields });
const at0 = (id: string, fields?: Partial<EventInput>) => event(id, { timestamp: 0, ...fields });

// Each inner list is one group, and "3:1+2+3" is a grid with id 3 that holds images 1, 2 and 3. In
// the second row the gap of 60,000 ms exceeds the ten seconds for a grid but not the five minutes
// for a group, which gives two entries in one group.
test.each<[string, EventInput[], string[][]]>([
  ["images join across a message", [image("1"), at0("m"), image("2"), image("3")], [["3:1+2+3", "m"]]],
  ["images far apart don't", [image("1"), image("2", { timestamp: 60_000 })], [["1", "2"]]],
  ["nor do those of two authors", [image("1", { author: "customer" }), image("2")], [["1"], ["2"]]],
  [
    "a welcome message needs a text",
    [
      at0("a", { properties: { welcomeMessage: true } }),
      at0("b", { properties: { welcomeMessage: true, text: "Hi" } }),
      at0("c", { type: "file" }),
    ],
    [["b"]],
  ],
  ["the first unseen message starts a group", [at0("a", { seen: true }), at0("b"), at0("c")], [["a"], ["b", "c"]]],
  [
    "a pre-chat form stands alone, an inline form doesn't",
    [
      at0("a"),
      at0("b", { type: "form", properties: { formType: "prechat" } }),
      at0("c"),
      at0("d", { type: "form", properties: { formType: "custom" } }),
    ],
    [["a"], ["b"], ["c", "d"]],
  ],
])("in the timeline %s", (_, events, expected) => {
  const groups = createStore(...events)
    .getTimeline("chat")
    .map((group) =>
      group.map((entry) =>
        entry.type === "event" ? getEntryEvent(entry).id : `${entry.id}:${entry.items.map(({ id }) => id).join("+")}`,
      ),
    );
  expect(groups).toEqual(expected);
});

test("localize fills variables, picks the form for a count, and gives nothing for a missing text", () => {
  const store = createStore();
  store.setLocalization({ new_messages: { one: "One for %name%", other: "%count% for %name%" } });
  // "$&" has a special meaning in a replacement string of `replace`. It comes out unchanged
  // because the placeholders are filled by a function.
  expect(store.localize("new_messages", { name: "$& Co" }, 1)).toBe("One for $& Co");
  // The count is passed twice: the variable fills `%count%`, while the last argument only picks
  // the form. `%name%` has no variable and stays.
  expect(store.localize("new_messages", { count: 3 }, 3)).toBe("3 for %name%");
  expect(store.localize("copied")).toBe("");
});
