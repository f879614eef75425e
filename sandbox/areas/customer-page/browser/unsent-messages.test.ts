/*
 * Opens several pages for one visitor and compares what each lists and sends. Every page has its
 * own store, so a message can reach another page only through what was kept outside it. Time is
 * faked, so that pauses of hours pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MS_PER_HOUR, MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { quintaroChatId } from "@/widget/store/ids";
import { createTestWidgetStore } from "@/widget/testing/widget-store";
import type { Driver } from "./driver";
import { keepUnsentMessages } from "./unsent-messages";

beforeEach(() => {
  vi.useFakeTimers();
  // The items are properties of the stub itself, so each test begins with none. A missing key
  // gives null, as in a browser's Storage.
  vi.stubGlobal("localStorage", {
    getItem(key: string) {
      return this[key as never] ?? null;
    },
    setItem(key: string, value: string) {
      Object.assign(this, { [key]: value });
    },
    removeItem(key: string) {
      delete this[key as never];
    },
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Opens a page. What it sends gets no response. */
function openPage({ needsPrechat = false, arrived = [] as string[] } = {}) {
  // Sends are recorded but never answered, so a message gets no server id here and goes on
  // counting as unsent. The ids in `arrived` become the custom_id of chat events, which is how a
  // page learns that the service has them.
  const store = createTestWidgetStore();
  const sent: string[] = [];
  store.on("send_event", ({ event }) => sent.push(event.id));
  const events = arrived.map((custom_id) => ({ custom_id }));
  const getSession = () => ({ visitor: { id: "ida" }, chat: { events } });
  keepUnsentMessages({ store, getSession } as unknown as Driver, () => needsPrechat);
  const listMessages = () => store.getEvents(quintaroChatId).map(({ id, failed }) => ({ id, failed }));
  return { store, sent, listMessages };
}

test.each([
  ["soon", 5 * MS_PER_MINUTE, false, true],
  ["hours later", 2 * MS_PER_HOUR, false, false],
  ["hours later with the form that it needs", 2 * MS_PER_HOUR, true, true],
])("an unsent message is there when the customer comes back %s", (_, pause, needsPrechat, isSent) => {
  const first = openPage();
  const { id } = first.store.sendEvent(quintaroChatId, { type: "message", properties: { text: "Hello" } });
  vi.advanceTimersByTime(pause);
  const { sent, listMessages } = openPage({ needsPrechat });
  expect(listMessages()).toEqual([{ id, failed: !isSent }]);
  expect(sent).toEqual(isSent ? [id] : []);
});

test("a new tab takes over what the others haven't sent, but not what has arrived", () => {
  const tabs = [openPage(), openPage()];
  // The defaults only satisfy the type checker, since both tabs return an id.
  const [first = "", second = ""] = tabs.map(
    ({ store }) => store.sendEvent(quintaroChatId, { type: "message", properties: { text: "Hello" } }).id,
  );
  expect(openPage({ arrived: [first] }).sent).toEqual([second]);
  expect(openPage({ arrived: [first, second] }).listMessages()).toEqual([]);
});
