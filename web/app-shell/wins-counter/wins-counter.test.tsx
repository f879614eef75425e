/*
 * Tests the counter in a browser page, mostly through its view with fixed counters, and at the end
 * through the connected component with data from the sandbox. renderCounter mounts Subject, which
 * hands out its state setter through the module variable `update`, so a test has to render before
 * it calls `update`. Tests that depend on time start the fake clock before they render, so that
 * timers set while mounting are fake as well.
 */
import { useState } from "react";
import { flushSync } from "react-dom";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { GoalCounters } from "@/services/reports/goal-counters";
import { pulseKeys } from "@/services/reports/pulse.get";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { showMotion } from "@/testing/show-motion";
import type { Integrations } from "./empty-states";
import { WinsCounter } from "./WinsCounter";
import { WinsCounterView } from "./WinsCounterView";

/**
 * Revenue starts below its target (80 of 100), so a test can cross it; clients start above theirs
 * (5 of 4). The cast skips the type check of these entries.
 */
const COUNTERS: GoalCounters = {
  revenue: { type: "revenue", mainValue: 80, target: 100, orderCount: 1, orders: [] },
  leads: { type: "leads", mainValue: 3, leadsCount: 3 },
  clients: { type: "clients", mainValue: 5, target: 4 },
  campaigns: { type: "campaigns", mainValue: 0, interactions: 0, conversionRate: 0 },
} as unknown as GoalCounters;

const CONNECTED: Integrations = { isStoreConnected: true, isWidgetInstalled: true, hasAccessToLegacyProducts: false };

/**
 * Copies both the counters and the changed entry, so COUNTERS stays intact between tests and calls
 * can be nested. Only mainValue changes: leads set to 4 still have a leadsCount of 3.
 */
const withValue = (counters: GoalCounters, type: keyof GoalCounters, mainValue: number): GoalCounters => ({
  ...counters,
  [type]: { ...counters[type], mainValue },
});

/**
 * Assigned whenever Subject renders, so it drives the Subject that rendered last.
 */
let update: (counters: GoalCounters) => void;

function Subject({ integrations, onMetricCommit }: { integrations: Integrations; onMetricCommit: () => void }) {
  const [counters, setCounters] = useState(COUNTERS);
  // flushSync renders before the call returns. Without it, updates made in a row could be batched,
  // and the view would see only the last value instead of each step.
  update = (next) => flushSync(() => setCounters(next));
  return (
    <WinsCounterView
      counters={counters}
      closer={{}}
      integrations={integrations}
      qualification={{ isEnabled: false, isCtaDue: false }}
      initialMetric="revenue"
      onMetricCommit={onMetricCommit}
    />
  );
}

async function renderCounter(integrations = CONNECTED) {
  const onMetricCommit = vi.fn();
  await renderScreen(<Subject integrations={integrations} onMetricCommit={onMetricCommit} />);
  const section = page.getByRole("region", { name: "Today's results" });
  async function next() {
    // A result that is still sliding in can't be turned away.
    const getRunning = () =>
      section
        .element()
        .getAnimations({ subtree: true })
        .filter(({ playState }) => playState !== "finished");
    // Animations of descendants count too, and everything but "finished" counts as running, so an
    // endless animation inside the section would make this poll time out.
    await expect.poll(getRunning).toEqual([]);
    await section.getByRole("button", { name: "Next result" }).click();
  }
  return { section, bubble: section.getByRole("status"), next, onMetricCommit };
}

/**
 * Fakes timeouts and Date only; animation frames and intervals stay real. The returned function
 * retries a check that throws until it passes, for at most 10,000 ms. Real timers come back when
 * the test ends, even if it fails.
 */
function startFakeClock() {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  onTestFinished(() => void vi.useRealTimers());
  return (check: () => void) =>
    vi.waitFor(() => {
      // Moving in small steps with a check after each lets a test catch a text that shows only
      // briefly; one big jump could pass over it.
      vi.advanceTimersByTime(100);
      check();
    }, 10_000);
}

test("announces each sale, and other results only while they are on show", async () => {
  await showMotion();
  const { section, bubble, next, onMetricCommit } = await renderCounter();
  await expect.element(section).toHaveTextContent("$80.00Sales today");
  // Leads rise from 3 to 4 while revenue is on show. The bubble has to stay empty, even once the
  // counter has turned to leads.
  update(withValue(COUNTERS, "leads", 4));
  await next();
  await expect.element(section).toHaveTextContent("4Leads today");
  expect(onMetricCommit).toHaveBeenLastCalledWith("leads");
  await expect.element(bubble).toBeEmptyDOMElement();

  // Keeps leads at 4, so revenue is the only change from the previous update: 95 - 80 gives
  // +$15.00, announced although leads are on show.
  const sold = withValue(withValue(COUNTERS, "leads", 4), "revenue", 95);
  update(sold);
  await expect.element(bubble).toHaveTextContent("+$15.00");
  await next();
  await expect.element(section).toHaveTextContent("5Customers served today");
  await expect.element(bubble).toBeEmptyDOMElement();
});

test("celebrates a target once it is reached, when the bubble has been read", async () => {
  const passUntil = startFakeClock();
  const { section, bubble } = await renderCounter();
  // 80 to 120 does two things at once: it adds $40.00 and crosses the target of 100. The
  // celebration has to wait for the bubble.
  update(withValue(COUNTERS, "revenue", 120));
  await expect.element(bubble).toHaveTextContent("+$40.00");
  vi.advanceTimersByTime(16);
  await expect.element(section).toHaveTextContent("$120.00Sales today");

  // The pointer holds the bubble.
  await bubble.getByText("+$40.00").hover();
  vi.advanceTimersByTime(20_000);
  await expect.element(bubble).toHaveTextContent("+$40.00");
  // Moves the pointer off the bubble, which lets it run out. Only then can the target message
  // follow, and after that the usual label returns.
  await section.getByRole("button", { name: "Next result" }).hover();
  await passUntil(() => expect(section.element()).toHaveTextContent("Target reached"));
  await passUntil(() => expect(section.element()).toHaveTextContent("Sales today"));
});

test("adds up the sales that wait for the bubble, and lets each bubble pass", async () => {
  const passUntil = startFakeClock();
  const { section, bubble } = await renderCounter();
  // From 80 the steps are +10, +10, -5 and +10. The first shows at once; the others wait and add
  // up to 20, not 15, because the drop isn't subtracted.
  for (const value of [90, 100, 95, 105]) update(withValue(COUNTERS, "revenue", value));
  await expect.element(bubble).toHaveTextContent("+$10.00");
  await passUntil(() => expect(bubble.element()).toHaveTextContent("+$20.00"));

  // The pointer is on the bubble when another metric removes it.
  const next = section.getByRole("button", { name: "Next result" });
  await bubble.getByText("+$20.00").hover();
  // A click on the DOM element leaves the real pointer where it is, over the bubble. A click
  // through the locator would move it to the button first.
  (next.element() as HTMLElement).click();
  await expect.element(section).toHaveTextContent("Leads today");
  await expect.element(bubble).toBeEmptyDOMElement();
  // Takes the pointer away from where the bubble appears, so that it can't hold the next one.
  await next.hover();
  // 110 - 105 gives $5.00. Leads are on show now, and the expected text names the metric that the
  // sale belongs to.
  update(withValue(COUNTERS, "revenue", 110));
  await expect.element(bubble).toHaveTextContent("+$5.00 Sales today");
  await passUntil(() => expect(bubble.element()).toBeEmptyDOMElement());
});

test.each([
  [Teammate.Owner, ["Connect widget"]],
  [Teammate.Agent, []],
])("where a result has no source, %s is led to the missing set-up: %j", async (as, actions) => {
  await openWorkspace({ as });
  const { section, next } = await renderCounter({ ...CONNECTED, isWidgetInstalled: false });
  // The counter starts at revenue, so three turns pass leads and clients and end at campaigns.
  for (const label of ["Leads today", "Customers served today", "Campaign displays today"]) {
    await next();
    await expect.element(section).toHaveTextContent(label);
  }
  await section.getByRole("button", { name: /Campaign displays/ }).click();
  await expect.element(page.getByText("No campaigns shown yet")).toBeVisible();
  // elements() gives an empty list when nothing matches, so the same check covers the agent, who
  // gets no button. The text awaited above makes sure that the details are open before the buttons
  // are counted.
  expect(
    page
      .getByRole("button", { name: "Connect widget" })
      .elements()
      .map((action) => action.textContent),
  ).toEqual(actions);
});

test("its details close over the page that they lead to", async () => {
  const { section } = await renderCounter();
  await section.getByRole("button", { name: /Sales today/ }).click();
  const details = page.getByRole("dialog", { name: "Sales today" });
  await details.getByText("Orders").click();
  await expect.element(details).not.toBeInTheDocument();
});

test("tells who closed a sale, and starts with the result that was on show last", async () => {
  await openWorkspace();
  const { customer_id } = await sandbox.startChat({ text: "I'll take it!" });
  const screen = await renderScreen(<WinsCounter />);
  const counter = screen.getByRole("button", { name: /today/ });
  await expect.element(counter).toHaveTextContent("Customers served today");
  // Two at 12.5 make the $25.00 expected in the bubble. The sale is announced while the customers
  // served are on show.
  await sandbox.placeOrder(customer_id, { line_items: [{ title: "Fern", price: 12.5, quantity: 2 }] });
  // Marks the cached results as stale, so that the mounted counter fetches them again and notices
  // the order.
  await queryClient().invalidateQueries({ queryKey: pulseKeys.all });
  await expect.element(screen.getByRole("status")).toHaveTextContent("N+$25.00");

  await screen.getByRole("button", { name: "Next result" }).click();
  await expect.element(counter).toHaveTextContent("Sales today");
  // Waits until a PUT has reached the sandbox. Unmounting earlier could let the second render
  // start before the new choice is stored.
  await expect.poll(async () => (await sandbox.getLog()).some(({ method }) => method === "PUT")).toBe(true);
  await screen.unmount();
  // Empties the cache, so the second counter can't take the last metric from there and has to load
  // it.
  queryClient().clear();
  await expect.element((await renderScreen(<WinsCounter />)).getByText("Sales today")).toBeVisible();
});
