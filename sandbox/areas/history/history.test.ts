/*
 * Fills a sandbox with generated history and checks its records across chats, customers, tickets
 * and visits. The first test reads the workspace that `beforeAll` filled. The second changes and
 * resets that same workspace and leaves it without history, so it has to come last.
 */
import { beforeAll, expect, test } from "vitest";
import { createSandbox } from "../../app";
import { getThreads } from "../chats/stored-chat";
import { ONGOING } from "../team/routing-status";

const { backend } = createSandbox();
const TIMEOUT = 60_000;

beforeAll(() => backend.reset({ history: true }), TIMEOUT);

test("no record lies in the future, and every one has an id of its own", () => {
  const { chats, customers, helpDesk, siteVisits, statusPeriods } = backend.workspace;
  const threads = [...chats.values()].flatMap(getThreads);
  const orders = [...customers.values()].flatMap(({ orders = [] }) => orders);
  const times = [
    ...threads.flatMap(({ events }) => events.map(({ created_at }) => Date.parse(created_at))),
    ...orders.map(({ created_at }) => Date.parse(created_at)),
    ...[...helpDesk.tickets.values()].flatMap(({ events }) => events.map(({ date }) => Date.parse(date))),
    ...statusPeriods.map(({ from, to }) => (to === ONGOING ? from : to)),
  ];
  const now = Date.now();
  // The negated comparison also catches `NaN` from a date that can't be parsed, which `time > now`
  // would let through.
  expect(times.filter((time) => !(time <= now))).toEqual([]);

  const threadIds = new Set(threads.map(({ id }) => id));
  const chatting = siteVisits.filter(({ steps }) => steps.includes("chat"));
  // Without a minimum, the checks below would pass on an empty list.
  expect(chatting.length).toBeGreaterThan(4000);
  expect(new Set(chatting.map(({ threadId }) => threadId)).size).toBe(chatting.length);
  expect(
    chatting.filter(({ threadId = "", visitorId }) => !threadIds.has(threadId) || !customers.has(visitorId)),
  ).toEqual([]);

  // Buyers who share an order id, or several who have no order, make the set smaller than the
  // list.
  const buyers = siteVisits.filter(({ saleUsd }) => saleUsd).map(({ visitorId }) => customers.get(visitorId));
  expect(new Set(buyers.map((customer) => customer?.orders?.[0]?.order_id)).size).toBe(buyers.length);
});

test("changes to one workspace don't reach the next, and a plain reset has no history", { timeout: TIMEOUT }, () => {
  const getRecords = () => {
    const { chats, customers, helpDesk } = backend.workspace;
    return [
      [...chats.values()].at(-1)?.thread.tags,
      [...customers.values()].at(-1)?.last_visit,
      [...helpDesk.tickets.values()].at(-1)?.source,
    ];
  };
  // The clone is needed because the next line changes these very objects.
  const before = structuredClone(getRecords());
  // Key 0 overwrites the first tag of the array and adds a property to the plain objects.
  for (const record of getRecords()) Object.assign(record ?? {}, { 0: "changed" });
  backend.reset({ history: true });
  expect(getRecords()).toEqual(before);

  backend.reset({});
  expect(backend.workspace.chats.size).toBeLessThan(500);
  expect(backend.workspace.siteVisits).toEqual([]);
});
