/*
 * Imitates Electron's window class on top of `WebContents`, which does the actual work in the
 * browser. The window keeps its own visible and minimized flags and passes the matching state on.
 * Closing goes through `close`, which listeners can prevent, while the cleanup waits for the
 * page's `destroyed` event. That cleanup also tells the application, which may then quit.
 */
import { EventEmitter } from "node:events";
import type { BrowserWindowConstructorOptions } from "electron";
import { noop } from "../../web/foundation/async/noop";
import { abandonQuitting, reportWindowClosed } from "./app";
import { openWindows } from "./open-windows";
import { createEvent } from "./preventable-event";
import { WebContents } from "./web-contents";

type CalledOfWindow =
  | "id"
  | "close"
  | "destroy"
  | "flashFrame"
  | "focus"
  | "hide"
  | "isDestroyed"
  | "isFocused"
  | "isMinimized"
  | "isVisible"
  | "loadURL"
  | "restore"
  | "setOverlayIcon"
  | "show";

const windows = new Map<number, BrowserWindow>();
let lastId = 0;

/** A window backed by Chromium. No real window exists until the first URL is loaded. */
export class BrowserWindow extends EventEmitter implements Pick<Electron.BrowserWindow, CalledOfWindow> {
  static getAllWindows = () => [...windows.values()];
  static fromId = (id: number) => windows.get(id) ?? null;
  /**
   * Compares by identity, so it needs the very object that the window holds.
   */
  static fromWebContents = (page: object) =>
    [...windows.values()].find(({ webContents }) => webContents === page) ?? null;

  readonly id: number;
  readonly webContents: WebContents;
  /** The taskbar's overlay on the window icon. */
  readonly taskbar = { overlay: null as string | null, isFlashing: false };
  #isVisible: boolean;
  #isMinimized = false;
  #isDestroyed = false;

  constructor(options: BrowserWindowConstructorOptions = {}) {
    super();
    lastId += 1;
    this.id = lastId;
    this.#isVisible = options.show ?? true;
    this.webContents = new WebContents(options);
    // `once` ties this to the first load; later navigations do not repeat it.
    this.webContents.once("did-finish-load", () => this.emit("ready-to-show"));
    this.webContents.once("destroyed", () => this.#leave());
    windows.set(this.id, this);
    openWindows.add(this);
  }

  loadURL = (url: string) => this.webContents.loadURL(url);
  isDestroyed = () => this.#isDestroyed;
  isVisible = () => this.#isVisible;
  isMinimized = () => this.#isMinimized;
  /**
   * Derived from the two flags; the browser is not asked.
   */
  isFocused = () => this.#isVisible && !this.#isMinimized;

  show(): void {
    this.#isVisible = true;
    this.#setState("normal");
  }
  /**
   * The browser window is minimized instead, while `isMinimized` keeps its value.
   */
  hide(): void {
    this.#isVisible = false;
    this.#setState("minimized");
  }
  minimize(): void {
    this.#isMinimized = true;
    this.#setState("minimized");
  }
  restore(): void {
    this.#isMinimized = false;
    this.#setState("normal");
  }
  focus(): void {
    this.webContents.focus();
  }
  setOverlayIcon(icon: object | null, description: string): void {
    // A null icon clears the overlay; otherwise the description stands for the picture.
    this.taskbar.overlay = icon && description;
  }
  flashFrame(isFlashing: boolean): void {
    this.taskbar.isFlashing = isFlashing;
  }

  close(): void {
    const event = createEvent({});
    this.emit("close", event);
    // One refusal cancels the whole quit, not just the closing of this window.
    if (event.defaultPrevented) abandonQuitting();
    else this.webContents.close();
  }
  destroy(): void {
    this.webContents.destroy();
  }

  #setState(windowState: "normal" | "minimized"): void {
    this.webContents.setWindowState(windowState).catch(noop);
  }

  /**
   * The window leaves both collections before anyone is told, because `closed` listeners may count
   * windows and `reportWindowClosed` looks at the size of `openWindows`.
   */
  #leave(): void {
    this.#isDestroyed = true;
    windows.delete(this.id);
    openWindows.delete(this);
    this.emit("closed");
    reportWindowClosed();
  }
}
