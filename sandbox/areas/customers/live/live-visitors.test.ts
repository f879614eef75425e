/*
 * Runs the simulated shop traffic under fake timers, so that minutes of visits pass at once, and
 * judges it by the pushes it sends and by the customers it leaves in the workspace. Both tests
 * listen for pushes before the first journey starts, so the arrival itself is recorded too.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createSandbox } from "../../../app";
import { describeCart } from "../cart";
import { JOURNEYS } from "./journeys";
import { startJourney, startLiveVisitors } from "./live-visitors";

// Fake timers don't reach this module's own.
vi.mock("node:timers/promises", () => ({
  // The global is looked up at each call, so this follows the fake timers as soon as a test
  // installs them.
  setTimeout: (delay: number) => new Promise((resolve) => setTimeout(resolve, delay)),
}));

afterEach(() => vi.useRealTimers());

function openShop() {
  const { backend } = createSandbox();
  const pushes: string[] = [];
  backend.pushes.subscribe(({ action }) => pushes.push(action));
  vi.useFakeTimers();
  return { backend, pushes };
}

test("a buyer browses, fills a cart, orders it and leaves as a contact", async () => {
  const { backend, pushes } = openShop();
  const { id } = startJourney(backend, JOURNEYS.buysAtOnce);
  await vi.advanceTimersByTimeAsync(70_000);
  expect([pushes[0], pushes.at(-1)]).toEqual(["incoming_customer", "customer_left"]);
  expect(backend.workspace.customers.get(id)).toMatchObject({
    online: false,
    orders: [{ total_price: "38.00" }],
    session_fields: describeCart([]),
    statistics: { page_views_count: 3 },
  });
});

test("visitors keep coming until a reset, and passers-by are forgotten", async () => {
  const { backend, pushes } = openShop();
  const { id } = startJourney(backend, JOURNEYS.readsCareTips);
  startLiveVisitors(backend);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(backend.workspace.customers.has(id)).toBe(false);
  // Ten minutes hold 46 arrivals at one per 13 seconds; the journeys that start at once bring the
  // count above 50.
  expect(pushes.filter((action) => action === "incoming_customer").length).toBeGreaterThan(50);

  backend.reset({});
  // Emptied in place, because the subscriber keeps writing to this same array. Whatever shows up
  // from here on comes from a timer that outlived the reset.
  pushes.length = 0;
  await vi.advanceTimersByTimeAsync(600_000);
  expect(pushes).toEqual([]);
});
