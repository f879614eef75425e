import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, vi } from "vitest";
import { BrowserWindow } from "../stand-in/browser-window";
import { setMainWindow } from "../window/main-window-reference";

const folders: string[] = [];

afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
  vi.useRealTimers();
  setMainWindow(null);
  for (const folder of folders.splice(0)) rmSync(folder, { recursive: true, force: true });
});

/** Mocks a launch with these switches, platform and settings, for testing the host's logic. */
export function mockLaunch(switches: string[] = [], platform: NodeJS.Platform = "win32"): void {
  const folder = mkdtempSync(join(tmpdir(), "ruxo-host-"));
  folders.push(folder);
  for (const method of ["debug", "info", "warn", "error"] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  vi.stubGlobal(
    "process",
    Object.create(process, {
      argv: { value: ["electron", "main.js", `--user-data-dir=${folder}`, ...switches] },
      platform: { value: platform },
    }),
  );
}

/** Mocks a main window without a page, and returns the messages sent to it. */
export function mockMainWindow() {
  const window = new BrowserWindow();
  const events: [channel: string, payload: unknown][] = [];
  vi.spyOn(window.webContents, "send").mockImplementation((channel, payload) => void events.push([channel, payload]));
  setMainWindow(window as never);
  return { window, events };
}
