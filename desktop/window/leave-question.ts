import { type BrowserWindow, dialog } from "electron";
import { cancelQuitting } from "../launch/quitting";

const LEAVE = 0;
const STAY = 1;

/** A page with unsaved changes blocks unloading; without a prompt, closing or quitting would silently do nothing. */
export function askBeforeLeaving(window: BrowserWindow): void {
  window.webContents.on("will-prevent-unload", (event) => {
    const answer = dialog.showMessageBoxSync(window, {
      type: "question",
      message: "Leave this page?",
      detail: "Changes that you made may not be saved.",
      buttons: ["Leave", "Stay"],
      defaultId: LEAVE,
      cancelId: STAY,
    });
    // Preventing this event overrides the page's objection and leaves.
    if (answer === LEAVE) event.preventDefault();
    else cancelQuitting();
  });
}
