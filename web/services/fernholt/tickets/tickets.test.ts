/*
 * Tests how the ticket cache, optimistic edits, bulk updates and list placement behave together,
 * against a mocked service. Replies are held back with `deferred` where a test needs a push or a
 * second edit to arrive while a request is still running. The query client is shared by the tests,
 * so it is emptied before each one.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { hasUnsavedChanges } from "@/design-system/discard-changes-modal/unsaved-changes";
import { deferred } from "@/foundation/async/promise-utils";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService, Refusal } from "@/testing/mock-service";
import { stubPage } from "@/testing/page-stubs";
import { tokenStorage } from "../../auth/token-storage.instance";
import { placeTicket, type TicketIdsPage } from "./list-pages";
import { toListQueryString } from "./list-query-string";
import { getCachedTicket, setTicket } from "./ticket-cache";
import { bulkUpdate } from "./tickets.bulk";
import { ensureTicket } from "./tickets.get";
import type { Ticket, TicketEvent } from "./tickets.types";
import { updateTicket } from "./tickets.update";

/**
 * Minutes count from one fixed midnight in UTC, so a larger number always gives a later timestamp.
 */
const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 0, minute)).toISOString();
const message = (minute: number) => ({ ID: `event-${minute}`, type: "message", date: at(minute) }) as TicketEvent;
const ticket = (fields: Partial<Ticket> = {}) =>
  ({
    ID: "t1",
    shortID: "ABC123",
    status: "open",
    priority: 0,
    assignment: { team: { ID: "support" }, agent: null },
    customFields: { order: "1", size: "M" },
    events: [message(1)],
    updatedAt: at(1),
    ...fields,
  }) as Ticket;

beforeEach(() => {
  stubPage();
  // Most tests reuse the ID `t1`, and a copy left by an earlier test would be merged with the new
  // one or spare a request.
  queryClient().clear();
  tokenStorage().saveTokens({ access: "token", refresh: "refresh", expiresIn: 3600 });
});

test("list parameters are written with brackets and dots, without null values", () => {
  const params = { status: ["open", "pending"], assignment: { team: { ID: ["a"] } }, hasAssignee: false, query: null };
  expect(decodeURIComponent(toListQueryString(params))).toBe(
    "status[]=open&status[]=pending&assignment.team.ID[]=a&hasAssignee=false",
  );
});

describe("the cache", () => {
  test("a short ID is fetched once and resolves to the full ID from then on", async () => {
    const requests = mockService({ XYZ789: ticket({ ID: "t9", shortID: "XYZ789" }) });
    await ensureTicket("XYZ789");
    expect((await ensureTicket("XYZ789")).ID).toBe("t9");
    expect(getCachedTicket("t9")?.fullTicket).toBe(true);
    // The second call finds the full ticket through the short ID, so the service is asked once for
    // two calls.
    expect(requests).toHaveLength(1);
  });

  test("a newer list copy keeps the conversation, and the ticket is fetched when it is next opened", async () => {
    setTicket(ticket({ events: [message(1), message(2)] }));
    // Passing `false` stores a partial copy. Its newer status wins, while its one event joins
    // those already cached: 1 and 2 plus 4 gives 1, 2, 4.
    setTicket(ticket({ status: "solved", events: [message(4)], updatedAt: at(4) }), false);
    expect(getCachedTicket("t1")).toMatchObject({ status: "solved", events: [1, 2, 4].map(message) });

    mockService({ t1: ticket({ events: [1, 2, 3, 4].map(message), updatedAt: at(4) }) });
    // Message 3 was missing from the merged copy, and only a fetch could bring the count from
    // three to four.
    expect((await ensureTicket("t1")).events).toHaveLength(4);
  });
});

test("an edit outlasts a push, and its failure takes back only its own fields", async () => {
  setTicket(ticket());
  // Holding the reply keeps the edit unfinished while the push below comes in.
  const response = deferred<Refusal>();
  mockService({ t1: () => response.promise });
  const update = updateTicket({
    ticketID: "t1",
    data: { status: "solved", customFields: { order: null, color: "red" } },
  });

  // This push still says `open` and has the old custom fields, because the service hasn't applied
  // the edit. The pending edit must stay visible over it, while the new priority and message come
  // through.
  setTicket(ticket({ priority: 20, events: [message(1), message(2)], updatedAt: at(2) }));
  expect(getCachedTicket("t1")).toMatchObject({ status: "solved", priority: 20 });
  expect(getCachedTicket("t1")?.customFields).toEqual({ size: "M", color: "red" });

  response.resolve(new Refusal(500));
  await expect(update).rejects.toThrow();
  // Only the edited fields go back: `solved` becomes `open`, `order` returns and `color`
  // disappears. Priority 20 and message 2 came from the push and stay.
  expect(getCachedTicket("t1")).toMatchObject({ status: "open", priority: 20, events: [message(1), message(2)] });
  expect(getCachedTicket("t1")?.customFields).toEqual({ order: "1", size: "M" });
});

test("a field's next change waits until the one before it has been repeated", async () => {
  setTicket(ticket());
  const failure = deferred();
  const requests = mockService({
    async t1({ priority }: Partial<Ticket>) {
      // Only the first request is held and then refused. The repeat of priority 10 is the second
      // request, so it is answered at once, as is priority 20.
      if (priority !== 10 || requests.length > 1) return ticket({ priority });
      await failure.promise;
      return new Refusal(502);
    },
  });
  const change = (data: Partial<Pick<Ticket, "priority" | "status">>) => updateTicket({ ticketID: "t1", data });
  const priorities = [change({ priority: 10 }), change({ priority: 20 })];
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  failure.resolve();
  await Promise.all(priorities);
  // Had the second change not waited, 20 would have come before the repeated 10, and the older
  // value would have ended up on the ticket.
  expect(requests.map(({ body }) => body)).toEqual([{ priority: 10 }, { priority: 10 }, { priority: 20 }]);
});

test("a bulk update goes on after a failure, reports its progress, and holds the page until its end", async () => {
  vi.stubGlobal("addEventListener", vi.fn());
  vi.stubGlobal("removeEventListener", vi.fn());
  mockService({ a: ticket(), b: new Refusal(500), c: ticket() });
  // The check runs at every progress report, so it proves that the page is held during the work
  // and not just before it.
  const onProgress = vi.fn(() => expect(hasUnsavedChanges()).toBe(true));
  const result = await bulkUpdate(["a", "", "b", "c"], { status: "solved" }, onProgress);
  // The empty ID is dropped, which leaves a total of 3. The refused `b` counts as done too, so the
  // progress still reaches 3 of 3.
  expect(onProgress.mock.calls).toEqual([0, 1, 2, 3].map((done) => [done, 3]));
  expect(result).toMatchObject({ success: false, errors: [expect.stringMatching(/^b: /)] });
  expect(result.updatedTickets).toHaveLength(2);
  expect(hasUnsavedChanges()).toBe(false);
});

// A listed ticket's ID is also its creation minute, and the pages run from newest to oldest. In
// the first case ticket 20 is pushed with minute 45, so it passes 40 and leaves its old place; the
// total stays 9. Minute 5 lies beyond the cursor at minute 10, so that ticket is added only when
// there is no next page.
test.each([
  { name: "moves a listed ticket up", id: "20", minute: 45, ids: ["20 40 30", "10"], total: 9 },
  { name: "counts a new ticket", id: "new", minute: 15, isNew: true, ids: ["40 30", "20 new 10"], total: 10 },
  { name: "leaves a ticket to a later page", id: "old", minute: 5, ids: ["40 30", "20 10"], total: 9 },
  { name: "appends to a complete list", id: "old", minute: 5, isLast: true, ids: ["40 30", "20 10 old"], total: 10 },
])("placing a pushed ticket $name", ({ id, minute, isNew = false, isLast, ids, total }) => {
  const next = isLast ? null : { ID: "10", value: at(10) };
  const pages = ["40 30", "20 10"].map((page) => ({ ids: page.split(" "), totalTickets: 9, next }) as TicketIdsPage);
  // Works for numeric IDs only: `new` and `old` would give an invalid date, and `toISOString`
  // would throw. The placed ticket brings its own `createdAt` instead.
  const getTicket = (ID: string) => ({ ID, createdAt: at(Number(ID)) });
  const placed = placeTicket(pages, { ID: id, createdAt: at(minute) }, { order: "desc", isNew, getTicket });
  expect(placed.map((page) => page.ids.join(" "))).toEqual(ids);
  expect(placed[0]?.totalTickets).toBe(total);
});
