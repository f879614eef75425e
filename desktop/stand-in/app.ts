/*
 * Stands in for Electron's `app` object and decides when the process ends. `quit` emits
 * `before-quit`, then asks the windows in `openWindows` to close. Whenever one has gone,
 * `reportWindowClosed` checks whether the set is empty and, if so, lets `finishQuitting` emit the
 * last events and exit. A window that refuses calls `abandonQuitting`, which makes a later `quit`
 * possible. The module-level flags hold this progress between the calls.
 */
import { EventEmitter } from "node:events";
import { tmpdir } from "node:os";
import { noop } from "../../web/foundation/async/noop";
import manifest from "../package.json";
import { chromium } from "./chromium";
import { getUserDataFolder } from "./folders";
import { openWindows } from "./open-windows";
import { createEvent } from "./preventable-event";

/** The exit code that asks whoever started the application to start it again. */
const RELAUNCH = 75;

let isReady = false;
let isQuitting = false;
/**
 * Stays true once set, so the final events and the exit happen a single time.
 */
let isEnding = false;
let isToRelaunch = false;
let openAtLogin = false;

/**
 * Matches `--name` and `--name=value`, but not a longer switch that merely begins with the name.
 */
const findSwitch = (name: string) =>
  process.argv.slice(1).find((argument) => argument === `--${name}` || argument.startsWith(`--${name}=`));

async function end(code: number): Promise<void> {
  // Before `whenReady` has completed, asking for the browser here could start one just to close
  // it.
  if (isReady) await (await chromium()).close();
  process.exit(code);
}

type CalledOfApp =
  | "exit"
  | "getAppPath"
  | "getPath"
  | "getVersion"
  | "isPackaged"
  | "name"
  | "quit"
  | "relaunch"
  | "removeAsDefaultProtocolClient"
  | "requestSingleInstanceLock"
  | "setAsDefaultProtocolClient"
  | "setLoginItemSettings"
  | "showAboutPanel"
  | "whenReady";

const events = new EventEmitter();

/** What the dock shows on macOS. */
export const dockState = { badge: "", bounces: 0, isBouncing: false };

export const app = Object.assign(events, {
  isPackaged: false,
  name: manifest.productName,
  getVersion: () => manifest.version,
  getAppPath: () => import.meta.dirname,
  getPath(name: string): string {
    if (name === "exe") return process.execPath;
    return name === "temp" ? tmpdir() : getUserDataFolder();
  },
  commandLine: {
    hasSwitch: (name: string) => findSwitch(name) !== undefined,
    // The parts are joined again because a value may itself contain "=": `--a=b=c` gives "b=c". A
    // bare or absent switch gives "".
    getSwitchValue: (name: string) => findSwitch(name)?.split("=").slice(1).join("=") ?? "",
  },
  async whenReady(): Promise<void> {
    await chromium();
    isReady = true;
  },
  requestSingleInstanceLock: () => true,
  setAsDefaultProtocolClient: () => true,
  removeAsDefaultProtocolClient: () => true,
  getLoginItemSettings: () => ({ openAtLogin }),
  setLoginItemSettings(settings: { openAtLogin?: boolean }) {
    openAtLogin = settings.openAtLogin ?? false;
  },
  showAboutPanel: () => console.info(app.name, app.getVersion()),
  dock: {
    setBadge(text: string) {
      dockState.badge = text;
    },
    bounce() {
      dockState.isBouncing = true;
      dockState.bounces += 1;
      return dockState.bounces;
    },
    cancelBounce() {
      dockState.isBouncing = false;
    },
  },
  // Just notes the wish; `finishQuitting` turns it into the exit code.
  relaunch() {
    isToRelaunch = true;
  },
  exit: (code = 0) => void end(code),
  /** Asks every window to close. One that stays keeps the application alive. */
  quit() {
    if (isQuitting) return;
    const event = createEvent({});
    events.emit("before-quit", event);
    if (event.defaultPrevented) return;
    isQuitting = true;
    if (openWindows.size === 0) finishQuitting();
    // The copy fixes the list beforehand, as closing windows changes the set.
    for (const window of [...openWindows]) window.close();
  },
} satisfies Pick<Electron.App, CalledOfApp> & Record<string, unknown>);

function finishQuitting(): void {
  if (isEnding) return;
  isEnding = true;
  events.emit("will-quit", createEvent({}));
  events.emit("quit", createEvent({}), 0);
  end(isToRelaunch ? RELAUNCH : 0).catch(noop);
}

/** True from the quit request until it completes or a window refuses to close. */
export const isAppQuitting = (): boolean => isQuitting;

/** A window refused to close. */
export function abandonQuitting(): void {
  isQuitting = false;
}

/**
 * Without a listener for `window-all-closed`, `emit` returns false and the application quits by
 * itself. A listener takes over that decision.
 */
export function reportWindowClosed(): void {
  if (openWindows.size > 0) return;
  if (isQuitting) finishQuitting();
  else if (!events.emit("window-all-closed")) app.quit();
}
