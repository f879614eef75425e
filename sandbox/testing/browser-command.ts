import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { Worker } from "node:worker_threads";
import { defineBrowserCommand } from "@vitest/browser-playwright";
import { build } from "vite";

/** Bundles the sandbox for threads of their own, which load it far quicker than from its hundreds of files. */
async function bundle(root: string): Promise<string> {
  const outDir = mkdtempSync(join(tmpdir(), "ruxo-sandbox-"));
  process.once("exit", () => rmSync(outDir, { recursive: true, force: true }));
  await build({
    root,
    configFile: false,
    logLevel: "error",
    resolve: { tsconfigPaths: true },
    ssr: { noExternal: true },
    build: { ssr: "sandbox/testing/sandbox-thread.ts", outDir, target: "node20", copyPublicDir: false },
  });
  return join(outDir, "sandbox-thread.js");
}

let bundling: Promise<string> | undefined;
const threadBySession = new Map<string, Worker>();

/**
 * Starts a sandbox for the calling test file and returns its origin. A browser session runs one file at a time, so
 * the session's previous sandbox is stopped. Each session's sandboxes have a thread, since the runner's own is busy
 * serving modules to all of them.
 */
export const startSandbox = defineBrowserCommand(async ({ project, sessionId, page }) => {
  bundling ??= bundle(project.config.root);
  const program = await bundling;
  let thread = threadBySession.get(sessionId);
  if (!thread) {
    thread = new Worker(program);
    // It must not keep the test run alive.
    thread.unref();
    threadBySession.set(sessionId, thread);
  }
  thread.postMessage(new URL(page.url()).origin);
  const [origin] = await once(thread, "message");
  return origin as string;
});
