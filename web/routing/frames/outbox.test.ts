/*
 * Checks, without mounting a frame, how events reach connected widgets, which widget messages are
 * accepted and how the page's query is merged into a path. The connections are plain mocks in the
 * shared pool, so each expected call can be counted.
 */
import { expect, it, vi } from "vitest";
import { readAppWidgetMessage } from "./app-widget-message";
import { carrySearchParams } from "./carry-search-params";
import {
  appWidgetConnections,
  broadcastOutboxEvent,
  changeThemeEvent,
  pageDataEvent,
  sendOutboxEvent,
  toOutboxWireEvent,
} from "./outbox";

it("sends an event to one widget or to all, always over the newest connection", () => {
  const [old, a, b] = [vi.fn(), vi.fn(), vi.fn()];
  appWidgetConnections().add("a", { send: old });
  // Takes the place of `old` under the same id, which is why `old` ends with no calls.
  appWidgetConnections().add("a", { send: a });
  appWidgetConnections().add("b", { send: b });
  // Of the repeated `a` only the last value arrives, hence "2".
  sendOutboxEvent(pageDataEvent("a", new URLSearchParams("a=1&a=2&b=3")));
  // No widget has this id, so the event is dropped without an error.
  sendOutboxEvent(pageDataEvent("unknown", new URLSearchParams()));
  broadcastOutboxEvent(changeThemeEvent("system"));
  expect(a.mock.calls.map(([event]) => toOutboxWireEvent(event))).toEqual([
    { event_name: "quintaro:page_data", event_data: { queryParams: { a: "2", b: "3" } } },
    { event_name: "quintaro:change_theme", event_data: { theme: "light" } },
  ]);
  expect([old, b].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  // The second removal finds nothing and reports false.
  expect([appWidgetConnections().remove("a"), appWidgetConnections().remove("a")]).toEqual([true, false]);
});

it("accepts only known messages from a widget, and only a toast's text and kind", () => {
  // "loud" isn't a known kind and becomes "info"; `action` and `persistent` are left out of the
  // result.
  const toast = { kind: "loud", content: "Saved", action: { onClick: "x" }, persistent: true };
  expect(readAppWidgetMessage({ event_name: "quintaro:set_toast", event_data: toast }, "a")).toEqual({
    title: "quintaro:set_toast",
    data: { kind: "info", content: "Saved" },
    pluginId: "a",
  });
  expect(readAppWidgetMessage({ event_name: "quintaro:set_toast", event_data: { content: {} } }, "a")).toBeNull();
  // The id in the message is ignored in favour of the one that the caller passes.
  const forged = { event_name: "quintaro:put_message", event_data: "Hi", pluginId: "b" };
  expect(readAppWidgetMessage(forged, "a")).toMatchObject({ pluginId: "a", data: "Hi" });
  expect(readAppWidgetMessage({ event_name: "quintaro:auth" }, "a")).toBeNull();
});

// In the third row the last parameter goes, and the "?" with it. In the fourth there are no keys,
// so the path is returned untouched, with its space unencoded.
it.each([
  ["/x?a=1#h", "?flow=1", ["flow"], "/x?a=1&flow=1#h"],
  ["/x?flow=0", "?flow=1&flow=2", ["flow"], "/x?flow=1&flow=2"],
  ["/x?flow=0", "", ["flow"], "/x"],
  ["/x?a=b c", "?flow=1", [], "/x?a=b c"],
])("carries the query of the page into %s", (path, search, keys, carried) => {
  expect(carrySearchParams(path, search, keys)).toBe(carried);
});
