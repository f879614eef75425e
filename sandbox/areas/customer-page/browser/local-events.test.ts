import { expect, test } from "vitest";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { discardFormDraft, saveFormDraft } from "@/widget/store/drafts";
import { quintaroChatId } from "@/widget/store/ids";
import { createTestWidgetStore } from "@/widget/testing/widget-store";
import type { WidgetSession } from "../widget-session.types";
import { syncLocalEvents } from "./local-events";

const form = (...types: string[]) => ({ id: "form", fields: types.map((type) => ({ id: type, type, label: type })) });

function setUp() {
  const store = createTestWidgetStore({}, { active: false });
  store.addUser({ id: SYSTEM_USER_ID, type: "system" });
  function sync({ isOnline = true, chat }: { isOnline?: boolean; chat?: object } = {}) {
    const settings = { isOnline, isContinuous: false, prechatForm: form("name"), offlineForm: form("textarea") };
    const { config } = store.getApplicationState();
    store.setApplicationState({ config: { ...config, features: { preChatForm: { enabled: isOnline } } } });
    store.updateChat(quintaroChatId, { properties: { ended: chat !== undefined } });
    syncLocalEvents(store, { settings, chat, visitor: {} } as unknown as WidgetSession, false);
    return store.getEvents(quintaroChatId);
  }
  return { store, sync };
}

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
  store.removeEvent(quintaroChatId, begun);
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: begun }]);
  discardFormDraft(store, begun);
  expect(sync({ isOnline: !isOnline })).toMatchObject([{ id: due }]);
});

test.each([
  [["rating", "textarea"], ["textarea"]],
  [["header", "rating"], undefined],
])("after a chat that was rated, the form %j only asks the rest", (types, asked) => {
  const { sync } = setUp();
  const [event] = sync({ chat: { active: false, rating: { score: 1 }, dueForm: form(...types) } });
  expect(event?.properties.fields?.map(({ name }) => name)).toEqual(asked);
});
