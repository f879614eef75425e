import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { GoalCounters } from "@/services/reports/goal-counters";
import { renderScreen } from "@/testing/render-screen";
import type { Integrations } from "./empty-states";
import { WinsCounterView } from "./WinsCounterView";

const COUNTERS: GoalCounters = {
  revenue: { type: "revenue", mainValue: 80, target: 100, orderCount: 1, orders: [] },
  leads: { type: "leads", mainValue: 3, leadsCount: 3 },
  clients: { type: "clients", mainValue: 5, target: 4 },
  campaigns: { type: "campaigns", mainValue: 0, interactions: 0, conversionRate: 0 },
} as unknown as GoalCounters;

const CONNECTED: Integrations = { isStoreConnected: true, isWidgetInstalled: true, hasAccessToLegacyProducts: false };

const withValue = (counters: GoalCounters, type: keyof GoalCounters, mainValue: number): GoalCounters => ({
  ...counters,
  [type]: { ...counters[type], mainValue },
});

let update: (counters: GoalCounters) => void;

function Subject({ integrations, onMetricCommit }: { integrations: Integrations; onMetricCommit: () => void }) {
  const [counters, setCounters] = useState(COUNTERS);
  update = setCounters;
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
    await Promise.all(
      section
        .element()
        .getAnimations({ subtree: true })
        .map(({ finished }) => finished),
    );
    await section.getByRole("button", { name: "Next result" }).click();
  }
  return { section, bubble: section.getByRole("status"), next, onMetricCommit };
}

test("announces each sale, and other results only while they are on show", async () => {
  const { section, bubble, next, onMetricCommit } = await renderCounter();
  await expect.element(section).toHaveTextContent("$80.00Sales today");
  update(withValue(COUNTERS, "leads", 4));
  await next();
  await expect.element(section).toHaveTextContent("4Leads today");
  expect(onMetricCommit).toHaveBeenLastCalledWith("leads");
  await expect.element(bubble).toBeEmptyDOMElement();

  const sold = withValue(withValue(COUNTERS, "leads", 4), "revenue", 95);
  update(sold);
  await expect.element(bubble).toHaveTextContent("+$15.00");
  await next();
  await expect.element(section).toHaveTextContent("5Customers served today");
  await expect.element(bubble).toBeEmptyDOMElement();
});

test("celebrates a target once it is reached, when the bubble has been read", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const { section, bubble } = await renderCounter();
  update(withValue(COUNTERS, "revenue", 120));
  await expect.element(bubble).toHaveTextContent("+$40.00");
  vi.advanceTimersByTime(16);
  await expect.element(section).toHaveTextContent("$120.00Sales today");

  // The pointer holds the bubble.
  await bubble.getByText("+$40.00").hover();
  vi.advanceTimersByTime(20_000);
  await expect.element(bubble).toHaveTextContent("+$40.00");
  await section.getByRole("button", { name: "Next result" }).hover();
  const passUntil = (text: string) =>
    vi.waitFor(() => {
      vi.advanceTimersByTime(100);
      expect(section.element().textContent).toContain(text);
    }, 10_000);
  await passUntil("Target reached");
  await passUntil("Sales today");
});

test("leads to the missing set-up where a result has no source", async () => {
  const { section, next } = await renderCounter({ ...CONNECTED, isWidgetInstalled: false });
  for (const label of ["Leads today", "Customers served today", "Campaign displays today"]) {
    await next();
    await expect.element(section).toHaveTextContent(label);
  }
  await section.getByRole("button", { name: /Campaign displays/ }).click();
  await expect.element(page.getByText("No campaigns shown yet")).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Connect widget" })).toBeVisible();
});
