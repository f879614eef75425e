/*
 * Tests which forms and prompts syncLocalEvents shows in the chat, and which drafts dropOldDrafts
 * lets live. In setUp, sync plays the arrival of a session and openPage the start of a page. The
 * calls within a test share one store, so each step builds on the events and drafts that earlier
 * steps left, and their order matters. Saving a draft stands for the visitor's typing.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { discardFormDraft, saveFormDraft } from "@/widget/store/drafts";
import { quintaroChatId } from "@/widget/store/ids";
import { createTestWidgetStore } from "@/widget/testing/widget-store";
import type { WidgetSession } from "../widget-session.types";
import { dropOldDrafts, syncLocalEvents } from "./local-events";

/**
 * Each type doubles as the field's id and label, which is why the drafts below key their answers
 * by type, as in { textarea: "Hello" }.
 */
const form = (...types: string[]) => ({ id: "form", fields: types.map((type) => ({ id: type, type, label: type })) });

function setUp() {
  const store = createTestWidgetStore({}, { active: false });
  store.addUser({ id: SYSTEM_USER_ID, type: "system" });
  // All sessions share this object, so a name or email that a test sets on it is seen by the next
  // sync.
  const visitor: { name?: string; email?: string } = {};
  const createSession = (isOnline: boolean, chat?: object) => {
    const forms = { prechatForm: form("name"), offlineForm: form("textarea") };
    const settings = { isOnline, isContinuous: false, texts: {}, ...forms };
    return { settings, chat, visitor } as unknown as WidgetSession;
  };
  function sync({
    isOnline = true,
    chat,
    isAgain = false,
  }: {
    isOnline?: boolean;
    chat?: object;
    isAgain?: boolean;
  } = {}) {
    const { config } = store.getApplicationState();
    // Both forms are in the settings at all times. This flag keeps the pre-chat form from being
    // due while offline, which leaves room for the ticket form.
    store.setApplicationState({ config: { ...config, features: { preChatForm: { enabled: isOnline } } } });
    // The post-chat form is only due once the chat is marked as ended. Starting again clears the
    // mark.
    store.updateChat(quintaroChatId, { properties: { ended: chat !== undefined && !isAgain } });
    syncLocalEvents(store, createSession(isOnline, chat), isAgain);
    return store.getEvents(quintaroChatId);
  }
  const openPage = (isOnline: boolean) => dropOldDrafts(store, createSession(isOnline));
  return { store, visitor, sync, openPage };
}

// The rows run in opposite directions: the first begins a ticket offline and then goes online, the
// second begins the pre-chat form online and then goes offline.
test.each([
  ["ticket", "prechat", false],
  ["prechat", "ticket", true],
])("a %s form that is being filled in stays, also on the next page, until it is sent", (begun, due, isOnline) => {
  const { store, sync } = setUp();
  expect(sync({ isOnline })).toMatchObject([{ id: begun }]);
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: due }]);
  sync({ isOnline });
  saveFormDraft(store, begun, { answers: { name: "Ida" } });
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: begun }]);
  // Removing the event but not the draft imitates the next page, where the form has to be rebuilt
  // from the settings.
  store.removeEvent(quintaroChatId, begun);
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: begun }]);
  discardFormDraft(store, begun);
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: due }]);
});

test("a form fills in what the visitor has said elsewhere, unless they have begun it", () => {
  const { store, visitor, sync } = setUp();
  const readName = () => sync()[0]?.properties.fields?.[0]?.defaultValue;
  expect(readName()).toBeUndefined();
  visitor.name = "Ida";
  expect(readName()).toBe("Ida");
  saveFormDraft(store, "prechat", { answers: { name: "Ida Berg" } });
  visitor.name = "Ada";
  // The default is neither "Ada" nor the draft's "Ida Berg": once begun, the form's event stays as
  // it was last shown.
  expect(readName()).toBe("Ida");
});

test("a form that was left hours ago gives way to the one that is due, and keeps its answers if that is itself", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { store, sync, openPage } = setUp();
  saveFormDraft(store, "ticket", { answers: { textarea: "Hello" } });
  openPage(true);
  vi.advanceTimersByTime(2 * MS_PER_HOUR);
  // Two hours exceed the limit of one, but offline the ticket form is itself due, so its draft
  // survives. The same age online, two steps below, drops it.
  openPage(false);
  expect(sync({ isOnline: true })).toMatchObject([{ id: "ticket" }]);
  openPage(true);
  expect(sync({ isOnline: true })).toMatchObject([{ id: "prechat" }]);
});

test("who starts a chat again gives up a half-filled form about the last one", () => {
  const { store, sync } = setUp();
  const chat = { active: false, dueForm: form("textarea") };
  expect(sync({ chat })).toMatchObject([{ id: "postchat" }]);
  saveFormDraft(store, "postchat", { answers: { textarea: "Good" } });
  // Without the request to start again, the begun post-chat form would be returned before the
  // pre-chat form is considered.
  expect(sync({ chat, isAgain: true })).toMatchObject([{ id: "prechat" }]);
});

// The rating is left out because the chat already has a score. In the second row only a header
// would remain, which asks nothing, so no form appears.
test.each([
  [["rating", "textarea"], ["textarea"]],
  [["header", "rating"], undefined],
])("after a chat that was rated, the form %j only asks the rest", (types, asked) => {
  const { sync } = setUp();
  const [event] = sync({ chat: { active: false, rating: { score: 1 }, dueForm: form(...types) } });
  expect(event?.properties.fields?.map(({ name }) => name)).toEqual(asked);
});

test("a form in which the chat was rated keeps that question, also on the next page", () => {
  const { store, sync } = setUp();
  const chat = { active: false, rating: { score: 1 }, dueForm: form("rating", "textarea") };
  saveFormDraft(store, "postchat", { answers: { rating: "good" } });
  // The empty object matches whichever field comes second, but the list must still have exactly
  // three.
  expect(sync({ chat })[0]?.properties.fields).toMatchObject([{ name: "rating" }, {}, { name: "textarea" }]);
});

test("who has left an address isn't asked for it again while nobody responds", () => {
  const { visitor, sync } = setUp();
  // The queue matters: without it, an answered address would bring up the email_prompt event
  // instead of an empty list.
  const chat = { active: true, queue: {}, dueForm: form("header", "email") };
  expect(sync({ chat })).toMatchObject([{ id: "ask_for_email" }]);
  visitor.email = "ida@example.com";
  expect(sync({ chat })).toEqual([]);
  // This form has no email field, so a known address doesn't count as an answer to it.
  expect(sync({ chat: { ...chat, dueForm: form("header") } })).toMatchObject([{ id: "ask_for_email" }]);
});
