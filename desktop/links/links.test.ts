import { expect, it, vi } from "vitest";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { playLaunch, playMainWindow } from "../testing/play-launch";
import { handleDeepLink } from "./deep-links";
import { handleUniversalLink, takePendingUniversalLink } from "./universal-links";

it("loads deep links in the window, and counts those that end a sign-in", () => {
  playLaunch();
  const loggedIn = vi.spyOn(desktopAnalytics.plan, "loggedIn").mockImplementation(() => {});
  handleDeepLink("ruxo-app://inbox?code=secret");
  expect(JSON.stringify(vi.mocked(console.warn).mock.calls)).not.toContain("secret");

  const load = vi.spyOn(playMainWindow().window, "loadURL").mockResolvedValue();
  handleDeepLink("ruxo-app://inbox/chats/all");
  expect(loggedIn).not.toHaveBeenCalled();
  handleDeepLink("ruxo-app://auth/app-callback?code=1");
  expect(loggedIn).toHaveBeenCalledOnce();
  expect(load.mock.calls).toEqual([["app://-/app/inbox/chats/all"], ["app://-/app/auth/app-callback?code=1"]]);
  expect(() => handleDeepLink("https://example.com")).toThrow("Invalid protocol: https://example.com");
});

it("keeps the last universal link until the page has taken it", () => {
  playLaunch();
  handleUniversalLink("https://example.com/app/inbox");
  handleUniversalLink("https://ruxo-app.example/app/reports");
  handleUniversalLink("https://ruxo-app.example/app/inbox");
  expect([takePendingUniversalLink(), takePendingUniversalLink()]).toEqual(["/inbox", null]);

  const { window, events } = playMainWindow();
  window.minimize();
  handleUniversalLink("https://ruxo-app.example/app/team");
  expect([window.isMinimized(), events]).toEqual([false, [["navigate-to", { path: "/team" }]]]);
  expect(takePendingUniversalLink()).toBe("/team");
});
