/*
 * Replays short scripts of steps on a single view's counter and compares the actions sent with the
 * expected sequence, which shows what is held back while a response is outstanding.
 */
import { expect, test } from "vitest";
import { createTicketCounters } from "./ticket-counters";

test.each([
  ["ended before its response", "open end respond", "subscribe unsubscribe"],
  ["remounted before its response", "open end open respond", "subscribe"],
  ["remounted while it is being ended", "open respond end open respond", "subscribe unsubscribe subscribe"],
  ["changed before its response", "open change respond respond", "subscribe unsubscribe subscribe"],
  ["ended while disconnected", "open end reconnect", "subscribe"],
  ["whose response was lost", "open reconnect respond end", "subscribe subscribe unsubscribe"],
])("a counter %s", (_, steps, expected) => {
  const sent: string[] = [];
  const counters = createTicketCounters(({ action }) => sent.push(action));
  const perform: Record<string, () => void> = {
    open: () => counters.subscribe("view", { status: ["open"] }),
    change: () => counters.subscribe("view", { status: ["pending"] }),
    end: () => counters.unsubscribe("view"),
    reconnect: counters.restore,
    // Answers the latest request sent. In "open end respond" that is the subscribe, and its
    // response supplies the id that the postponed unsubscribe needs.
    respond: () => counters.handleResponse({ action: sent.at(-1), requestID: "view", payload: { ID: "s1" } } as never),
  };
  for (const step of steps.split(" ")) perform[step]?.();
  expect(sent.join(" ")).toBe(expected);
});
