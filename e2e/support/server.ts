/*
 * Runs the built server as a child process and learns its address from what it prints, since port
 * 0 lets the system pick a free one.
 */
import { type ChildProcess, spawn } from "node:child_process";
import { dirname, join, resolve } from "node:path";
import { fileURLToPath } from "node:url";

/**
 * Three steps up from e2e/support/server.ts: support, e2e, then the root.
 */
const root = dirname(dirname(dirname(fileURLToPath(import.meta.url))));
const ADDRESS = /http:\/\/localhost:\d+/;

export interface Server {
  origin: string;
  stop: () => void;
}

/** Starts the built application with a sandbox of its own on a free port. */
export function startServer(): Promise<Server> {
  const program = join(resolve(root, process.env.BUILD_DIR ?? "build"), "sandbox", "server.js");
  const child: ChildProcess = spawn(process.execPath, [program], {
    env: { ...process.env, PORT: "0", SANDBOX_HISTORY: "off", SANDBOX_COMPRESSION: "off" },
    stdio: ["ignore", "pipe", "inherit"],
  });
  return new Promise((onReady, onFailure) => {
    child.stdout?.on("data", (chunk) => {
      const origin = String(chunk).match(ADDRESS)?.[0];
      if (origin) onReady({ origin, stop: () => child.kill() });
    });
    // Once the address is known the promise is settled, so the exit that stop() causes no longer
    // rejects it.
    child.on("exit", (code) => onFailure(new Error(`The server ended with code ${code}. Is it built? npm run build`)));
  });
}
