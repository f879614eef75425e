/*
 * Runs the customer cache through its public functions: batched writes, expiry after a departure,
 * removal reports, lifetime changes, and edits that spread to chats and lists. The tests share one
 * query client, emptied before each test, and a fake clock that starts at 10:10 UTC, so each
 * eviction falls at a time that can be worked out.
 */
import { QueryObserver } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { mergedCustomersKeys } from "../../customer-data/merged-customers.keys";
import { archivedChatQuery } from "../chats/archives";
import { chatQuery } from "../chats/chat-records";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { decorateSampleChatCustomer } from "../chats/sample-chat-customer";
import type { Customer } from "../customer.types";
import { cachePushedChat } from "../threads/threads";
import { applyCustomerUpdate } from "./apply-customer-update";
import { setCustomerCacheLifetime } from "./customer-lifetime";
import { extractCustomerName, getCustomerName } from "./customer-name";
import { subscribeToCustomerRemovals } from "./customer-removals";
import { readCustomer, readCustomerIds, setCustomerData, setManyCustomerData } from "./customers";
import { customersKeys, PUSH_FED } from "./customers.keys";
import { getCustomerIdentity } from "./get-customer-identity";

const MINUTE = 60_000;

/**
 * The spread is shallow: a test that passes its own visit replaces the default one whole, pages
 * included.
 */
const visitor = (id: string, change: Partial<Customer> = {}): Customer => ({
  id,
  online: true,
  visit: { started_at: "2026-03-01T10:00:00Z", last_pages: [{ url: `https://shop.example/${id}` }] },
  ...change,
});

/**
 * The visit ends at the fake clock's current time, so the five minutes until eviction count from
 * this call.
 */
const leave = (id: string) =>
  setCustomerData({ id, online: false, state: "left", last_visit: { ended_at: new Date().toISOString() } });

/** Observes a customer's record, as an open panel does. */
function openPanel(id: string): { getName: () => string | undefined; close: () => void } {
  // Only listens and never fetches. Its zero gcTime doesn't shorten the record's life, because a
  // query keeps the longest gcTime it has been given.
  const observer = new QueryObserver<Customer>(queryClient(), {
    ...PUSH_FED,
    gcTime: 0,
    enabled: false,
    queryKey: customersKeys.getCustomer(id),
  });
  return { getName: () => observer.getCurrentResult().data?.name, close: observer.subscribe(() => {}) };
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-03-01T10:10:00Z") });
  queryClient().clear();
});
afterEach(() => {
  // Must come before the real clock returns. The expiry scheduler outlives a test and remembers
  // when its timer is due; if that timer were dropped instead of fired, the scheduler would take
  // it as still pending and might start none in the next test.
  vi.runAllTimers();
  vi.useRealTimers();
});

test("a batch lists new customers, each once, with the page they were first seen on", () => {
  setManyCustomerData([visitor("c1")]);
  setManyCustomerData([visitor("c2"), visitor("c3"), { id: "c2", name: "Bea" }, visitor("away", { online: false })], {
    prependToList: true,
  });
  // The second batch finds c2 and c3 new, in that order, and reverses them before putting them
  // ahead of c1. The repeated c2 is merged into one record, and the offline customer isn't listed.
  expect(readCustomerIds()).toEqual(["c3", "c2", "c1"]);
  expect(readCustomer("c2")).toEqual({ ...visitor("c2"), name: "Bea", statistics: {} });
  expect(readEntityData(queryClient(), customersKeys.customersWebsites)).toContainEqual({
    id: "c1",
    visitedPage: "https://shop.example/c1",
  });
});

test("a partial update creates no customer", () => {
  setCustomerData({ id: "c1", name: "Ann" });
  expect(readCustomer("c1")).toBeUndefined();
  setCustomerData({ id: "c1", name: "Ann" }, { shouldCreate: true });
  expect(readCustomer("c1")?.name).toBe("Ann");
});

test("an order keeps the visit count, and a departure keeps the pages and location", () => {
  const visit = { started_at: "2026-03-01T10:00:00Z", last_pages: [{ url: "/" }], geolocation: { city: "Leeds" } };
  setCustomerData(visitor("c1", { visit, statistics: { visits_count: 4 } }), { isCompleteProfile: true });
  setCustomerData({ id: "c1", statistics: { orders_count: 1 } });
  leave("c1");
  // The departure carried nothing but an end time, so the start, pages and city must have come
  // from the visit that was current until then.
  expect(readCustomer("c1")).toMatchObject({
    statistics: { visits_count: 4, orders_count: 1 },
    visit: undefined,
    last_visit: { ...visit, ended_at: "2026-03-01T10:10:00.000Z" },
  });
});

test("a change that says nothing about visits leaves those of the stored record in sight", () => {
  setCustomerData({ id: "c1", name: "Ann" }, { shouldCreate: true });
  setCustomerData({ id: "c1", online: false, statistics: { threads_count: 2 } });
  // The placeholders come first in the spread, so they survive only if the record has no such keys
  // at all. A key present with the value undefined would overwrite them, as it would hide stored
  // visits wherever records are spread together.
  expect({ last_visit: "stored", visit: "stored", ...readCustomer("c1") }).toMatchObject({
    last_visit: "stored",
    visit: "stored",
  });
});

test("a customer who has left is evicted after a while, from the lists too, unless a panel shows them", async () => {
  const onRemoved = vi.fn();
  const stop = subscribeToCustomerRemovals(onRemoved);
  setManyCustomerData([visitor("gone"), visitor("back"), visitor("shown")]);
  const panel = openPanel("shown");
  // All three leave at 10:10, so their records fall due at 10:15.
  for (const id of ["gone", "back", "shown"]) leave(id);

  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  // Back online at 10:12, before the record is due, which drops its schedule.
  setCustomerData(visitor("back", { visit: { started_at: "2026-03-01T10:12:00Z" } }));
  // Now 10:20. The async variant also lets microtasks run, and removals are announced in one.
  await vi.advanceTimersByTimeAsync(8 * MINUTE);
  expect(readCustomerIds()).toEqual(["back", "shown"]);
  // One call whose only argument is the list of ids.
  expect(onRemoved.mock.calls).toEqual([[["gone"]]]);

  panel.close();
  // The record is long overdue, so closing the panel queues it at once and it goes after the
  // scheduler's minimum delay of a second.
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(readCustomerIds()).toEqual(["back"]);
  stop();
});

test("changing a record's lifetime keeps its data and observers, and doesn't report it as removed", async () => {
  const onRemoved = vi.fn();
  const stop = subscribeToCustomerRemovals(onRemoved);
  setCustomerData({ id: "c1", name: "Ann" }, { shouldCreate: true });
  const panel = openPanel("c1");

  // Replaces the query by a copy, which the cache reports as a removal. By the time the
  // announcement runs, the same hash exists again, so it is left out.
  setCustomerCacheLifetime("c1", "5_minutes");
  setCustomerData({ id: "c1", name: "Bea" });
  // Written after the swap, so the panel can only show it if its observer moved to the copy.
  expect(panel.getName()).toBe("Bea");
  // Twice the lifetime, yet nothing goes: the five minutes don't count while the panel observes
  // the record.
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(onRemoved).not.toHaveBeenCalled();

  panel.close();
  await vi.advanceTimersByTimeAsync(4 * MINUTE);
  expect(readCustomer("c1")?.name).toBe("Bea");
  // Six minutes after the panel closed, past the five.
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  expect(onRemoved.mock.calls).toEqual([[["c1"]]]);
  stop();
});

test("somebody who is online keeps their record, whatever happens to the chat", async () => {
  setManyCustomerData([visitor("c1")]);
  // Has no effect on someone online; otherwise the unobserved record would be gone well within the
  // hour.
  setCustomerCacheLifetime("c1", "5_minutes");
  await vi.advanceTimersByTimeAsync(60 * MINUTE);
  expect(readCustomer("c1")).toBeDefined();
});

test("an edited name shows in the record, the chat, the lists and the archive", () => {
  const users = [sampleUser()];
  cachePushedChat({ id: "c1", users });
  chatSummaryQuery.set("c1", sampleSummary("c1", { users }));
  archivedChatQuery.set("t0", { id: "c1", users, thread: sampleThread("t0") });

  // The name reaches the chats because it is among the fields that applyCustomerUpdate picks for
  // chat users.
  applyCustomerUpdate({ id: "customer-1", name: "Bea" }, { name: "Bea" });
  expect(readCustomer("customer-1")?.name).toBe("Bea");
  const shown = [chatQuery.read("c1")?.users, chatSummaryQuery.read("c1")?.users, archivedChatQuery.read("t0")?.users];
  expect(shown.map((list) => list?.[0]?.name)).toEqual(["Bea", "Bea", "Bea"]);
});

test("an edited field shows in the customers section, whose lists defer their refetch", async () => {
  const list = [...mergedCustomersKeys.lists, {}];
  const size = { value: 20 };
  const customer = { id: "c1", name: "Ann", statistics: { visits_count: 3 }, customer_properties: { size } };
  // The edited customer comes second, so a patch that hit the first row would show.
  const page = { customers: [{ id: "c0" }, customer], total: 2 };
  queryClient().setQueryData(mergedCustomersKeys.getCustomer("c1"), customer);
  const queryFn = vi.fn(async () => page);
  const observer = new QueryObserver(queryClient(), { queryKey: list, queryFn, initialData: page });
  onTestFinished(observer.subscribe(() => {}));

  const customer_properties = { size: { value: 50 } };
  applyCustomerUpdate({ ...customer, customer_properties }, { customer_properties });
  const changed = { ...customer, customer_properties };
  expect(queryClient().getQueryData(mergedCustomersKeys.getCustomer("c1"))).toMatchObject(changed);
  expect(observer.getCurrentResult().data?.customers[1]).toMatchObject(changed);
  // Leaves time for a refetch to start, if one were going to.
  await vi.advanceTimersByTimeAsync(100);
  expect(queryFn).not.toHaveBeenCalled();
  // Marked as outdated but not fetched: the service may not have the edit yet, and a fetch could
  // bring back the old size.
  expect(queryClient().getQueryState(list)?.isInvalidated).toBe(true);
});

test("the sample chat's customer came half a minute before the chat, and is marked once", () => {
  const customer: Customer = {
    id: "c1",
    chats: [{ chat_id: "chat", thread_id: "t1", last_thread_started_at: "2026-03-01T12:00:30.000Z" }],
  };
  const decorated = decorateSampleChatCustomer(customer);
  // The thread started at 12:00:30, less 30 seconds.
  expect(decorated.visit?.started_at).toBe("2026-03-01T12:00:00.000Z");
  expect(decorated.visit?.last_pages?.[0]?.opened_at).toBe("2026-03-01T12:00:00.000Z");
  expect(decorated.session_fields).toHaveLength(1);
  // Decorating again on top of the earlier result must not add a second session field.
  expect(decorateSampleChatCustomer(customer, decorated).session_fields).toEqual(decorated.session_fields);
});

test("customers have a name and an identity, whatever is missing", () => {
  expect(getCustomerIdentity({ id: "c1", email: "" })).toBe("c1");
  expect(getCustomerName({ users: [sampleUser({ name: "  " })] })).toBe("Customer");
  expect(extractCustomerName({ name: "", last_visit: { ip: "203.0.113.7" } })).toBe("203.0.113.7");
  // A blank name still counts as a name when the IP address is considered, and is trimmed away
  // only afterwards, so the fallback shows rather than the address.
  expect(extractCustomerName({ name: " ", visit: { ip: "203.0.113.7" } })).toBe("Customer");
});
