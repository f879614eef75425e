import { expect, it } from "vitest";
import { dockState } from "../stand-in/app";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { createBadgeService } from "./badge";

it("bounces the dock once for each period of unread conversations", () => {
  mockLaunch([], "darwin");
  const { updateBadge } = createBadgeService();
  // 3 and 5 belong to one period and bounce once; 0 ends it, and -1 begins the second with a dot.
  const shown = [3, 5, 0, -1].map((count) => {
    updateBadge({ count });
    return [dockState.badge, dockState.bounces, dockState.isBouncing];
  });
  expect(shown).toEqual([
    ["3", 1, true],
    ["5", 1, true],
    ["", 1, false],
    ["•", 2, true],
  ]);
});

it("shows the page's image on the taskbar", () => {
  mockLaunch([], "win32");
  const { updateBadge } = createBadgeService();
  // There is no window yet, so nothing is shown, and the later count without an image changes
  // nothing either.
  updateBadge({ count: 1, image: "data:image/png;base64," });
  const { taskbar } = mockMainWindow().window;
  updateBadge({ count: 2 });
  expect(taskbar).toEqual({ overlay: null, isFlashing: false });
  updateBadge({ count: -1, image: "data:image/png;base64," });
  expect(taskbar).toEqual({ overlay: "-1", isFlashing: true });
  updateBadge({ count: 0 });
  expect(taskbar).toEqual({ overlay: null, isFlashing: false });
});
