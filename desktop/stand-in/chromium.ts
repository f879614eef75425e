import { type ChildProcess, spawn } from "node:child_process";
import { EventEmitter } from "node:events";
import { type } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { WebSocket } from "ws";
import { findChromium } from "../../scripts/chromium.mjs";
import { noop } from "../../web/foundation/async/noop";
import { singleton } from "../../web/foundation/config/singleton";
import { getUserDataFolder } from "./folders";

export interface Notice {
  method: string;
  /** Each DevTools protocol event has its own shape. */
  params: Record<string, unknown>;
  sessionId?: string;
}

interface Waiting {
  resolve: (result: never) => void;
  reject: (error: Error) => void;
}

const ADDRESS = /DevTools listening on (ws:\S+)/;
const START_TIMEOUT_MS = 30_000;
const CLOSE_TIMEOUT_MS = 5_000;

/** Without a display nobody sees the window, yet everything else works. */
export const isHeadless = process.env.STAND_IN_HEADLESS === "1" || (type() === "Linux" && !process.env.DISPLAY);

function startProgram(profile: string): ChildProcess {
  const program = findChromium();
  if (!program)
    throw new Error("No Chromium was found to show the window in. Install one, or set CHROMIUM to its path.");
  const child = spawn(
    program,
    [
      `--user-data-dir=${profile}`,
      "--remote-debugging-port=0",
      "--no-first-run",
      "--no-default-browser-check",
      "--disable-popup-blocking",
      // No warnings about switches like these above the page.
      "--test-type",
      "--window-size=1280,800",
      ...(process.getuid?.() === 0 ? ["--no-sandbox"] : []),
      ...(isHeadless ? ["--headless=new"] : []),
      "--app=data:text/html,",
    ],
    // A separate process group lets all of its processes be killed together.
    { stdio: ["ignore", "ignore", "pipe"], detached: type() !== "Windows_NT" },
  );
  process.on("exit", () => endHelpers(child));
  // Without a listener these signals would kill this process before it can close the browser.
  for (const signal of ["SIGINT", "SIGTERM", "disconnect"]) {
    process.once(signal, () => {
      setTimeout(() => process.exit(0), CLOSE_TIMEOUT_MS);
      // Only a graceful close makes the browser remove its temporary files.
      void chromium()
        .then((engine) => engine.close())
        .finally(() => process.exit(0));
    });
  }
  return child;
}

/** The browser's helper processes briefly outlive it and keep writing to its profile folder. */
function endHelpers({ pid }: ChildProcess): void {
  try {
    if (pid) process.kill(-pid, "SIGKILL");
  } catch {
    // They have already exited.
  }
}

function readUrl(child: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error("Chromium does not answer")), START_TIMEOUT_MS);
    let output = "";
    child.stderr?.on("data", (chunk) => {
      output += chunk;
      const address = output.match(ADDRESS)?.[1];
      if (!address) return;
      clearTimeout(timer);
      child.stderr?.removeAllListeners("data").resume();
      resolve(address);
    });
    child.on("exit", () => reject(new Error("Chromium ended at once. Is the application open already?")));
  });
}

async function connect(address: string, child: ChildProcess) {
  const socket = new WebSocket(address, { perMessageDeflate: false });
  await new Promise((resolve, reject) => socket.once("open", resolve).once("error", reject));
  const notices = new EventEmitter<{ notice: [Notice]; close: [] }>().setMaxListeners(0);
  const waiting = new Map<number, Waiting>();
  let lastId = 0;

  socket.on("message", (data) => {
    const message = JSON.parse(String(data));
    if (message.id === undefined) return notices.emit("notice", message);
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if (message.error) call?.reject(new Error(message.error.message));
    else call?.resolve(message.result as never);
  });
  socket.on("close", () => {
    for (const { reject } of waiting.values()) reject(new Error("Chromium has ended"));
    notices.emit("close");
  });

  return {
    /** Tests drive the window through this URL, as a person would. */
    address,
    notices,
    /** A graceful close lets the browser flush the page's storage. */
    async close(): Promise<void> {
      if (child.exitCode !== null) return;
      const end = new Promise((resolve) => child.once("exit", resolve));
      this.send("Browser.close").catch(noop);
      await Promise.race([end, sleep(CLOSE_TIMEOUT_MS)]);
    },
    send<Result = Record<string, never>>(method: string, params: object = {}, sessionId?: string): Promise<Result> {
      lastId += 1;
      const id = lastId;
      return new Promise((resolve, reject) => {
        waiting.set(id, { resolve, reject });
        socket.send(JSON.stringify({ id, method, params, sessionId }));
      });
    },
  };
}

export type Chromium = Awaited<ReturnType<typeof connect>>;

/** The one browser behind all windows, started for the first of them. */
export const chromium = singleton(() => {
  const child = startProgram(join(getUserDataFolder(), "chromium"));
  return readUrl(child).then((address) => connect(address, child));
});
