/*
 * Covers the edges of push handling: messages that must leave the handlers alone, and a full
 * ticket that arrives later than a newer partial copy. The first test compares the warnings too,
 * since an unknown push should be reported while one for an unloaded module should pass silently.
 */
import { expect, test, vi } from "vitest";
import { mergeTickets } from "../tickets/ticket-cache";
import type { Ticket } from "../tickets/tickets.types";
import { dispatchTicketPush, followRecords } from "./ticket-pushes";
import type { TicketPushMessage } from "./ticket-socket.types";

// The rows cover a target that is unknown, a followed target with an unknown action, and a known
// target that nobody follows.
test.each([
  [{ target: "messages", action: "update" }, ["Unhandled push target: messages"]],
  [{ target: "views", action: "delist" }, ["Unhandled view push action:"]],
  // Its module isn't loaded, so nothing is cached.
  [{ target: "mailboxes", action: "update" }, []],
])("%o changes nothing", (push, warnings) => {
  // The reset drops calls recorded in earlier rows, and the empty return value keeps the warnings
  // out of the test's output.
  const warn = vi.spyOn(console, "warn").mockReset().mockReturnValue();
  const change = vi.fn();
  // `view` is the label that the second row's warning contains. One mock stands in for all three
  // handlers, so a call to any of them is noticed.
  followRecords("views", { set: change, add: change, remove: change }, "view");
  dispatchTicketPush({ type: "push", payload: { ID: "1", doc: { ID: "1" } }, ...push } as TicketPushMessage);
  // Just the first argument of each warning is compared; whatever else is logged with it doesn't
  // matter.
  expect(warn.mock.calls.map(([text]) => text)).toEqual(warnings);
  expect(change).not.toHaveBeenCalled();
});

test("a whole ticket that is older than the list's copy still brings its history", () => {
  const [first, second] = ["2026-01-01", "2026-01-02"].map((date) => ({ ID: date, date }));
  const listed = { ID: "T", status: "solved", updatedAt: second?.date, events: [second] } as Ticket;
  const whole = { ID: "T", status: "open", updatedAt: first?.date, events: [first], fullTicket: true } as Ticket;
  // The list's copy is a day newer, so its status `solved` and its date win over `open`. The
  // events are joined instead, with the older one first, so the history isn't lost with the older
  // ticket.
  expect(mergeTickets(listed, whole)).toEqual({ ...listed, events: [first, second] });
});
