/*
 * Tests the main window's life: its first address, hiding instead of closing on macOS, and what
 * remains after it is gone. The page's loading is mocked, so only the window's own behaviour runs.
 */
import { app } from "electron";
import { expect, it, vi } from "vitest";
import { watchQuitting } from "../launch/quitting";
import { BrowserWindow } from "../stand-in/browser-window";
import { WebContents } from "../stand-in/web-contents";
import { mockLaunch } from "../testing/mock-launch";
import { createMainWindow } from "./main-window";
import { getMainWindow } from "./main-window-reference";
import { sendWindowEvent } from "./send-window-event";

const config = {
  accountsUrl: "https://accounts.example/",
  authClientId: "desktop",
  helpCenterUrl: "",
  frameOrigins: [],
};

it("hides on macOS when it is closed, until the whole application ends", () => {
  mockLaunch([], "darwin");
  const load = vi.spyOn(WebContents.prototype, "loadURL").mockResolvedValue();
  const closePage = vi.spyOn(WebContents.prototype, "close").mockImplementation(() => {});
  // Must run before "before-quit" is emitted, or the second close would hide the window again.
  watchQuitting();
  const window = createMainWindow({ environment: "labs", config }, "/reports");
  expect(load).toHaveBeenCalledWith("app://-/app/reports");

  window.show();
  window.close();
  // The first close leaves the window invisible and its page unclosed; after "before-quit" the
  // same call does close the page.
  expect([window.isVisible(), closePage.mock.calls.length]).toEqual([false, 0]);
  app.emit("before-quit" as never);
  window.close();
  expect(closePage).toHaveBeenCalledOnce();
});

it("is forgotten once it has closed, and events to it are dropped", () => {
  mockLaunch();
  vi.spyOn(WebContents.prototype, "loadURL").mockResolvedValue();
  const window = createMainWindow({ environment: "labs", config });
  expect(getMainWindow()).toBe(window);
  // The end of the page stands for the end of the window, which must clear the shared reference.
  BrowserWindow.fromId(window.id)?.webContents.emit("destroyed");
  expect(getMainWindow()).toBeNull();
  // A dropped event is reported as unsent with a null error, so callers can tell it from a
  // failure.
  expect(sendWindowEvent(window, "navigate-to", { path: "/" }, { serviceName: "Test" })).toEqual({
    sent: false,
    error: null,
  });
  expect(console.warn).toHaveBeenCalledWith(
    "[Test] Cannot send event navigate-to - window is not available or destroyed",
  );
});
