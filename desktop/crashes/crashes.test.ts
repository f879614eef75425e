/*
 * Covers the path of a crash from detection through recovery to the filter for repeated reports,
 * and the separate recording of freezes. Pages and processes are simulated by emitting the events
 * that the host would receive, so no real process ends. The first test replaces recovery with a
 * mock, while the second runs the real one with mocked page loads.
 */
import { app } from "electron";
import { beforeEach, expect, it, vi } from "vitest";
import { hostSettings } from "../launch/host-settings";
import { BrowserWindow } from "../stand-in/browser-window";
import { createEvent } from "../stand-in/preventable-event";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { createCrashDetectionService } from "./crash-detection";
import { createCrashRecoveryService } from "./crash-recovery";
import { createCrashFilter } from "./error-monitoring";
import { monitorProcessHealth } from "./process-health";

beforeEach(() => mockLaunch());

it("recovers a crashed page, and ignores a normal exit", () => {
  const recoverFromCrash = vi.fn(async () => {});
  const { startMonitoring, stopMonitoring } = createCrashDetectionService({
    recoveryService: { recoverFromCrash, dispose() {} },
  });
  // There is no main window yet, so this start must only warn and leave monitoring off; the later
  // start can then succeed.
  startMonitoring();
  expect(console.warn).toHaveBeenCalledWith("[CrashDetection] Cannot start monitoring - main window not found");

  const { window } = mockMainWindow();
  // Emits both events for one exit, on the page and on the application, so a missing check for
  // duplicates would show up as two recoveries.
  const end = (reason: string) => {
    const details = { reason, exitCode: 9 };
    window.webContents.emit("render-process-gone", createEvent({}), details);
    app.emit("render-process-gone" as never, createEvent({}) as never, window.webContents, details);
  };
  startMonitoring();
  // The repeated start must not attach the listeners again, which the single recovery below
  // confirms.
  startMonitoring();
  end("clean-exit");
  expect(recoverFromCrash).not.toHaveBeenCalled();
  end("oom");
  expect(recoverFromCrash).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ reason: "oom", exitCode: 9, windowId: window.id }),
  );
  stopMonitoring();
  // With the listeners removed, another crash leaves the count at one.
  end("oom");
  expect(recoverFromCrash).toHaveBeenCalledOnce();
});

it("reloads the application in its own window, and the previous URL in others", async () => {
  const { recoverFromCrash } = createCrashRecoveryService();
  const mockPage = (window: BrowserWindow, url: string) => {
    vi.spyOn(window.webContents, "getURL").mockReturnValue(url);
    return vi.spyOn(window, "loadURL").mockResolvedValue();
  };
  const { window } = mockMainWindow();
  const popup = new BrowserWindow();
  // The main window sits on a crash address outside the application and must return to its start
  // page; the popup's own address must be kept.
  const loads = [mockPage(window, "chrome://crash"), mockPage(popup, "https://consent.example/")];
  for (const { id } of [window, popup]) {
    await recoverFromCrash({ timestamp: new Date(), windowId: id, reason: "crashed", exitCode: 5 });
  }
  expect(loads.map(({ mock }) => mock.lastCall)).toEqual([["app://-/app/"], ["https://consent.example/"]]);
});

// Only the crash services are filtered. A changed message or user makes a new fault, while the
// menu's identical reports both pass.
it("reports the same crash once, for each person and each fault", () => {
  const isNew = createCrashFilter();
  const report = (service: string, value: string, id: string) =>
    isNew({ exceptions: [{ type: "Error", value }], extra: { service }, user: { id } });
  expect(report("crash-recovery", "a", "1")).toBe(true);
  expect(report("crash-recovery", "a", "1")).toBe(false);
  expect(report("crash-recovery", "b", "1")).toBe(true);
  expect(report("crash-recovery", "a", "2")).toBe(true);
  expect([report("menu", "a", "1"), report("menu", "a", "1")]).toEqual([true, true]);
});

it("leaves a freeze for the next launch to report, unless the window recovers", () => {
  vi.useFakeTimers();
  const { window } = mockMainWindow();
  const stop = monitorProcessHealth(window as never);
  const getEvents = () => hostSettings.get("PendingAnalyticsEvents") ?? [];
  window.emit("unresponsive");
  // A repeated notice during the same freeze must not queue a second event.
  window.emit("unresponsive");
  expect(getEvents()).toEqual([
    expect.objectContaining({ eventType: "renderer_unresponsive", heldBySession: expect.any(String) }),
  ]);
  // 7,400 ms round to a duration of 7 seconds. The second responsive notice finds no open freeze
  // and must add nothing.
  vi.advanceTimersByTime(7400);
  window.emit("responsive");
  window.emit("responsive");
  expect(getEvents()).toHaveLength(1);
  expect(getEvents()[0]).toMatchObject({ eventProperties: { duration_s: 7 } });
  // The final event replaces the held one, so it is no longer kept back for the next launch.
  expect(getEvents()[0]).not.toHaveProperty("heldBySession");

  stop();
  window.emit("unresponsive");
  expect(getEvents()).toHaveLength(1);
});
