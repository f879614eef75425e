/*
 * Runs the presence services with fake timers and an idle time that the tests set, then compares
 * the events that reach the main window. The last test covers the refresh after sleep in three
 * situations: no window, a working one, and one whose send throws.
 */
import { expect, it, vi } from "vitest";
import { hostSettings } from "../launch/host-settings";
import { idleState } from "../stand-in/system";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { createAppRefreshService } from "./app-refresh";
import { createAutoAwayService } from "./auto-away";

const away = ["auto-away-status-changed", { status: "away" }];
const back = ["auto-away-status-changed", { status: "available" }];

it("reports once that the agent is away, and once that they are back", () => {
  vi.useFakeTimers();
  mockLaunch();
  const { events } = mockMainWindow();
  const service = createAutoAwayService();
  // The argument is the idle time to pretend, not the time that passes. One minute always passes,
  // enough for twelve checks, so an event sent on each check would show up as duplicates.
  const spend = (idleSeconds: number) => {
    idleState.seconds = idleSeconds;
    vi.advanceTimersByTime(60_000);
  };
  spend(10_000);
  expect(events).toEqual([]);

  service.setInterval("15 minutes");
  // The limit is 15 × 60 = 900 seconds: 899 sends nothing, 900 sends "away", and 1000 doesn't
  // repeat it.
  spend(899);
  spend(900);
  spend(1000);
  expect(events).toEqual([away]);
  spend(1);
  expect(events).toEqual([away, back]);

  spend(900);
  // Switching off while away sends the second "available", and the long idle time after it sends
  // nothing.
  service.setInterval("Never");
  spend(10_000);
  expect(events).toEqual([away, back, away, back]);
  expect(hostSettings.get("AutoAwayInterval")).toBe("Never");
});

it("starts with the interval of the last run", () => {
  vi.useFakeTimers();
  mockLaunch();
  hostSettings.set("AutoAwayInterval", "5 minutes");
  const { events } = mockMainWindow();
  const { dispose } = createAutoAwayService();
  idleState.seconds = 300;
  vi.advanceTimersByTime(60_000);
  expect(events).toEqual([away]);
  dispose();
});

it("refreshes the page after sleep, and reloads it when it can't be notified", () => {
  mockLaunch();
  const { refresh } = createAppRefreshService();
  refresh();
  expect(console.warn).toHaveBeenLastCalledWith("[AppRefresh] Fallback reload skipped — main window unavailable");

  const { window, events } = mockMainWindow();
  const reload = vi.spyOn(window.webContents, "reload").mockImplementation(() => {});
  refresh();
  expect([events, reload.mock.calls.length]).toEqual([[["refresh-application", undefined]], 0]);
  // The error must not escape from refresh, but lead to the reload.
  vi.spyOn(window.webContents, "send").mockImplementation(() => {
    throw new Error("gone");
  });
  refresh();
  expect(reload).toHaveBeenCalledOnce();
});
