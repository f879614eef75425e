/*
 * Shows the unread count on the macOS dock or the Windows taskbar, and does nothing on other
 * systems. The dock needs the id of its current bounce between calls, so updates have to go
 * through the same service. Errors are logged and don't reach the caller.
 */
import { app, nativeImage } from "electron";
import type { Badge } from "../contract";
import { getMainWindow } from "../window/main-window-reference";

const NO_BOUNCE = -1;

/** The number on the dock or taskbar that shows unread conversations. */
export function createBadgeService() {
  let bounceId = NO_BOUNCE;

  function updateDock(count: number): void {
    const { dock } = app;
    if (!dock) return;
    if (count !== 0) {
      dock.setBadge(count < 0 ? "•" : String(count));
      // Bounce once per period of unread activity; it continues until the window is focused.
      if (bounceId === NO_BOUNCE) bounceId = dock.bounce("critical");
      return;
    }
    dock.setBadge("");
    if (bounceId !== NO_BOUNCE) dock.cancelBounce(bounceId);
    // Lets the next count other than zero bounce again.
    bounceId = NO_BOUNCE;
  }

  function updateTaskbar({ count, image }: Badge): void {
    const window = getMainWindow();
    if (!window) return;
    // A count other than zero that comes without an image leaves the overlay and the flashing as
    // they were.
    if (count === 0) {
      window.setOverlayIcon(null, "");
      window.flashFrame(false);
    } else if (image) {
      window.setOverlayIcon(nativeImage.createFromDataURL(image), String(count));
      window.flashFrame(true);
    }
  }

  return {
    updateBadge(badge: Badge): void {
      try {
        if (process.platform === "darwin") updateDock(badge.count);
        else if (process.platform === "win32") updateTaskbar(badge);
      } catch (error) {
        console.error("Badge update error %s", error);
      }
    },
  };
}

export type BadgeService = ReturnType<typeof createBadgeService>;
