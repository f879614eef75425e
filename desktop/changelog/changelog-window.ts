/*
 * Opens the release notes in a single window and clears up after it. Opening creates a hidden
 * window, registers its page as trusted, builds the document and loads it; the window appears when
 * it is ready to show. The window reference and the creation flag are shared by opening and
 * cleanup, which runs when the window closes and when opening fails.
 */
import { BrowserWindow, type BrowserWindowConstructorOptions } from "electron";
import { attachContextMenu } from "../window/context-menu";
import { getHostTheme } from "../window/host-theme";
import { BRIDGE_SCRIPT } from "../window/main-window";
import { CHANGELOG_ARGUMENT } from "../window/page-urls";
import { trustChangelogPage } from "../window/trusted-senders";
import styles from "./changelog.css?inline";
import { buildChangelogContent } from "./changelog-content";
import { buildChangelogDocument, CHANGELOG_TITLE } from "./changelog-document";
import { loadDocument, removeTemporaryPage } from "./changelog-page";

type ChangelogWindowOptions = Pick<
  BrowserWindowConstructorOptions,
  "width" | "height" | "minWidth" | "minHeight" | "title" | "resizable" | "icon"
>;

const DEFAULTS: ChangelogWindowOptions = {
  width: 720,
  height: 640,
  minWidth: 480,
  minHeight: 400,
  title: CHANGELOG_TITLE,
  resizable: true,
};

let changelogWindow: BrowserWindow | null = null;
/**
 * True from the start of an opening until its load ends, so that a second call meanwhile doesn't
 * create another window.
 */
let isCreating = false;

export function cleanupChangelogWindow(): void {
  // Kept in a local variable because the shared reference is cleared first, while the listeners
  // are still to be removed.
  const window = changelogWindow;
  changelogWindow = null;
  isCreating = false;
  trustChangelogPage(null);
  // Not awaited, so the rest of the cleanup doesn't wait for the file, and a failure has to be
  // caught here.
  removeTemporaryPage().catch((error) => {
    console.error("Error cleaning up temporary file during resource cleanup:", error);
  });
  try {
    window?.removeAllListeners();
  } catch (error) {
    console.warn("Failed to remove all listeners:", error);
  }
  console.info("Window resources cleaned up");
}

function createWindow(options: ChangelogWindowOptions): BrowserWindow {
  // The caller's options come after the defaults but before the fixed settings, so they can't
  // change the page's isolation. The extra argument makes the bridge script expose the host here,
  // although the address isn't the web application's.
  const window = new BrowserWindow({
    ...DEFAULTS,
    ...options,
    show: false,
    autoHideMenuBar: true,
    webPreferences: {
      preload: BRIDGE_SCRIPT,
      contextIsolation: true,
      nodeIntegration: false,
      sandbox: true,
      additionalArguments: [CHANGELOG_ARGUMENT],
    },
  });
  window.once("ready-to-show", () => {
    window.show();
    console.info("Changelog window shown");
  });
  window.on("closed", () => {
    console.info("Changelog window closing, cleaning up resources");
    cleanupChangelogWindow();
  });
  window.on("unresponsive", () => console.warn("Changelog window became unresponsive"));
  window.webContents.on("did-fail-load", (_event, _code, description) => {
    console.error("Changelog window load error:", description);
  });
  // A link that is dropped onto the window would open here, with the host's trust.
  window.webContents.on("will-navigate", (event) => event.preventDefault());
  attachContextMenu(window.webContents);
  return window;
}

/** Shows the release notes, in one window however often they are asked for. */
export async function openChangelogWindow(options: ChangelogWindowOptions = {}): Promise<void> {
  if (changelogWindow && !changelogWindow.isDestroyed() && !isCreating) {
    changelogWindow.show();
    changelogWindow.focus();
    return;
  }
  // A call during creation returns at once and doesn't wait for the window.
  if (isCreating) return;
  isCreating = true;
  try {
    const window = createWindow(options);
    changelogWindow = window;
    // Done before loading, since the page's scripts may call the host as soon as they run.
    trustChangelogPage(window.webContents);
    await loadDocument(window, buildChangelogDocument(await buildChangelogContent(), styles, getHostTheme()));
    console.info("Changelog window created successfully");
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    console.error("Failed to create changelog window:", message);
    // Destroying emits "closed", which already runs the cleanup. The call below covers a failure
    // before the window was stored; after a destroy it finds nothing left to release.
    changelogWindow?.destroy();
    cleanupChangelogWindow();
    throw new Error(`Failed to create changelog window: ${message}`);
  } finally {
    isCreating = false;
  }
}
