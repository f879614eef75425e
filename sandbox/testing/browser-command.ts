import { defineBrowserCommand } from "@vitest/browser-playwright";
import type * as Listen from "./listen";

let loading: Promise<typeof Listen> | undefined;
const stopBySession = new Map<string, () => void>();

/**
 * Starts a sandbox for the calling test file and returns its origin. A browser session runs one file at a time, so
 * the session's previous sandbox is stopped. The sandbox's code is loaded once per run, and only when a test asks.
 */
export const startSandbox = defineBrowserCommand(async ({ project, sessionId, page }) => {
  loading ??= project.import<typeof Listen>(`${project.config.root}/sandbox/testing/listen.ts`);
  stopBySession.get(sessionId)?.();
  const { origin, stop } = await (await loading).listenForPage(new URL(page.url()).origin);
  stopBySession.set(sessionId, stop);
  return origin;
});
