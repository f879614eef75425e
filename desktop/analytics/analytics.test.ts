/*
 * Tests the path from enabling analytics to delivering queued events, with a fake client in place
 * of the network. Before each test the modules are imported anew, so the user id, generation and
 * session that they hold don't carry over. The fake asks for its answer at each call, which lets a
 * test change the service's response halfway.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { hostSettings } from "../launch/host-settings";
import { mockLaunch } from "../testing/mock-launch";
import type { AnalyticsClient } from "./analytics-client";

const userProperties = { account_id: "a1", organization_id: "o1" };
let respond: () => Promise<{ code: number }>;
let client: { [Name in keyof AnalyticsClient]: ReturnType<typeof vi.fn<AnalyticsClient[Name]>> };
let analytics: typeof import("./desktop-analytics");
let pending: typeof import("./pending-events");

beforeEach(async () => {
  mockLaunch();
  // Has to come before the imports below, which would otherwise return cached modules. As both
  // follow the same reset, they share one desktopAnalytics object.
  vi.resetModules();
  respond = async () => ({ code: 200 });
  client = {
    add: vi.fn(),
    track: vi.fn(() => respond()),
    identify: vi.fn(() => respond()),
    identifyGroup: vi.fn(() => respond()),
    setOptOut: vi.fn(),
    flush: vi.fn(async () => {}),
  };
  analytics = await import("./desktop-analytics");
  pending = await import("./pending-events");
  // With a client in place, the load inside enableDesktopAnalytics returns true without building
  // another.
  await analytics.desktopAnalytics.plan.load({ client: { instance: client } });
});

it("sends events for the user that the page identifies", async () => {
  const { enableDesktopAnalytics, desktopAnalytics } = analytics;
  await enableDesktopAnalytics("labs", { userProperties: { account_id: "a1" } });
  // The organization id is missing, so identification stops before it reaches the client.
  expect(client.identify).not.toHaveBeenCalled();
  await enableDesktopAnalytics("labs", { userProperties, organizationProperties: { size: 3 } });
  expect(client.identifyGroup).toHaveBeenCalledWith({ size: 3 }, { user_id: "a1", groups: { organization: "o1" } });
  // The method returns nothing to await, but it reaches the client synchronously, so the call can
  // be checked at once.
  desktopAnalytics.plan.menuAutoAwayChanged({ interval: "Never" });
  expect(client.track).toHaveBeenCalledWith(
    { event_type: "menu_auto_away_changed", event_properties: { interval: "Never" } },
    { user_id: "a1" },
  );
});

it("stays disabled when it is disabled while loading", async () => {
  const { enableDesktopAnalytics, disableDesktopAnalytics, desktopAnalytics } = analytics;
  // Not awaited on purpose: enabling pauses at its load with generation 0, disabling raises it to
  // 1, and enabling then finds the difference and stops.
  const enabling = enableDesktopAnalytics("labs", { userProperties });
  await disableDesktopAnalytics({ reason: "internal-user" });
  await enabling;
  expect([desktopAnalytics.isDisabled(), desktopAnalytics.getUserId()]).toEqual([true, undefined]);
  expect(client.setOptOut).toHaveBeenLastCalledWith(true);
  expect(hostSettings.get("AnalyticsDisabledForInternalUser")).toBe(true);

  await enableDesktopAnalytics("labs", { userProperties });
  expect(hostSettings.get("AnalyticsDisabledForInternalUser")).toBe(false);
});

it("sends queued events later, except those that this launch holds back", async () => {
  const { queuePendingEvent, sendPendingEvents } = pending;
  queuePendingEvent({ event_type: "frozen" }, { holdUntilRelaunch: true });
  queuePendingEvent({ event_type: "crashed", event_properties: { reason: "oom" } });
  const getWaiting = () => hostSettings.get("PendingAnalyticsEvents")?.map(({ eventType }) => eventType);

  // This answer resolves rather than rejects, so the test shows that the status code decides
  // whether an event leaves the queue.
  respond = async () => ({ code: 500 });
  await sendPendingEvents();
  expect(getWaiting()).toEqual(["frozen", "crashed"]);
  respond = async () => ({ code: 202 });
  await sendPendingEvents();
  expect(getWaiting()).toEqual(["frozen"]);
  expect(client.track).toHaveBeenLastCalledWith(
    { event_type: "crashed", event_properties: { app_version_semver: "0.12.2", reason: "oom" } },
    { time: expect.any(Number), app_version: "0.12.2-v.1796227019" },
  );

  // The new module instance draws another session id, so the entry held by the first one no longer
  // matches and is sent.
  vi.resetModules();
  const nextRun = { ...(await import("./desktop-analytics")), ...(await import("./pending-events")) };
  await nextRun.desktopAnalytics.plan.load({ client: { instance: client } });
  await nextRun.sendPendingEvents();
  expect(getWaiting()).toEqual([]);
});
