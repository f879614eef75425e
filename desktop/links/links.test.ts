/*
 * Follows deep links and universal links to the window. Deep links load a URL and may queue an
 * analytics event, while universal links are sent to the page and also kept until it takes them.
 * Both tests begin without a main window and add one later, so each covers the early case as well.
 */
import { expect, it, vi } from "vitest";
import { hostSettings } from "../launch/host-settings";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { handleDeepLink } from "./deep-links";
import { handleUniversalLink, takePendingUniversalLink } from "./universal-links";

it("loads deep links in the window, and counts those that end a sign-in", () => {
  mockLaunch();
  const getEvents = () => hostSettings.get("PendingAnalyticsEvents")?.map(({ eventType }) => eventType);
  // Without a window the link is only logged, and the log must not contain its query.
  handleDeepLink("ruxo-app://inbox?code=secret");
  expect(JSON.stringify(vi.mocked(console.warn).mock.calls)).not.toContain("secret");

  const { window } = mockMainWindow();
  const load = vi.spyOn(window, "loadURL").mockResolvedValue();
  window.minimize();
  handleDeepLink("ruxo-app://inbox/chats/all");
  // An ordinary link leaves the window minimized and queues nothing; the sign-in callback does
  // both.
  expect([getEvents(), window.isMinimized()]).toEqual([undefined, true]);
  handleDeepLink("ruxo-app://auth/app-callback?code=1");
  expect([getEvents(), window.isMinimized()]).toEqual([["logged_in"], false]);
  expect(load.mock.calls).toEqual([["app://-/app/inbox/chats/all"], ["app://-/app/auth/app-callback?code=1"]]);
  expect(() => handleDeepLink("https://example.com")).toThrow("Invalid protocol: https://example.com");
});

it("keeps the last universal link until the page has taken it", () => {
  mockLaunch();
  handleUniversalLink("https://example.com/app/inbox");
  handleUniversalLink("https://ruxo-app.example/app/reports");
  // The first address isn't internal and is ignored. This one replaces "/reports", so "/inbox" is
  // taken, and then null.
  handleUniversalLink("https://ruxo-app.example/app/inbox");
  expect([takePendingUniversalLink(), takePendingUniversalLink()]).toEqual(["/inbox", null]);

  const { window, events } = mockMainWindow();
  window.minimize();
  window.hide();
  handleUniversalLink("https://ruxo-app.example/app/team");
  expect([window.isMinimized(), window.isVisible()]).toEqual([false, true]);
  expect(events).toEqual([["navigate-to", { path: "/team" }]]);
  // Sending the event doesn't clear the path.
  expect(takePendingUniversalLink()).toBe("/team");
});
