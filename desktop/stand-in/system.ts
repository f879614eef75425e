/*
 * Replaces parts of Electron that reach into the system with small objects in this process.
 * Clipboard text and idle time live in exported state objects, so that other code can read or set
 * them. Several other members do nothing or return a fixed value.
 */
import { EventEmitter } from "node:events";
import { readFile } from "node:fs/promises";
import { extname } from "node:path";
import { fileURLToPath } from "node:url";

/**
 * Keys include the dot, as `extname` returns it, and case matters: ".PNG" falls back to the
 * general binary type.
 */
const TYPES: Record<string, string> = {
  ".css": "text/css",
  ".html": "text/html",
  ".ico": "image/x-icon",
  ".js": "text/javascript",
  ".json": "application/json",
  ".mp3": "audio/mpeg",
  ".ogg": "audio/ogg",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".wav": "audio/wav",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
};

export const net = {
  async fetch(address: string, options?: RequestInit): Promise<Response> {
    // Node's own `fetch` doesn't read file addresses, so these are read from disk below. A missing
    // file rejects the promise instead of giving a 404 response.
    if (!address.startsWith("file:")) return fetch(address, options);
    const file = fileURLToPath(address);
    return new Response(new Uint8Array(await readFile(file)), {
      headers: { "Content-Type": TYPES[extname(file)] ?? "application/octet-stream" },
    });
  },
};

export const protocol = { registerSchemesAsPrivileged() {} } satisfies Pick<
  Electron.Protocol,
  "registerSchemesAsPrivileged"
>;
export const nativeTheme = { shouldUseDarkColors: false } satisfies Pick<Electron.NativeTheme, "shouldUseDarkColors">;
export const nativeImage = {
  createFromPath: (path: string) => ({ path }),
  createFromDataURL: (address: string) => ({ address }),
};

export const clipboardState = { text: "" };
export const clipboard = {
  writeText(text: string) {
    clipboardState.text = text;
  },
};

export const idleState = { seconds: 0 };
/**
 * An emitter is the base, so that listeners can be added as on Electron's object.
 */
export const powerMonitor = Object.assign(new EventEmitter(), {
  getSystemIdleTime: () => idleState.seconds,
} satisfies Pick<Electron.PowerMonitor, "getSystemIdleTime">);

const updates = new EventEmitter();

/**
 * `Object.assign` returns its target, so `updates` and `autoUpdater` are the same object, and
 * listeners on one hear what the other emits.
 */
export const autoUpdater = Object.assign(updates, {
  setFeedURL() {},
  checkForUpdates() {},
  quitAndInstall() {
    // Throws if there is no error listener.
    updates.emit("error", new Error("No update available, can't quit and install"));
  },
} satisfies Pick<Electron.AutoUpdater, "setFeedURL" | "checkForUpdates" | "quitAndInstall">);
