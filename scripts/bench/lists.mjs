import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build, preview } from "vite";
import { settle } from "./marks.mjs";
import { trace } from "./trace.mjs";

const RUNS = 3;
const SCROLL_DISTANCES = [...Array(20).fill(300), ...Array(10).fill(20_000)];

/**
 * Builds and serves the component gallery, which is in no build of the page, while `run` runs.
 *
 * @param {import("./app.mjs").App} app
 * @param {(getExampleUrl: (example: string) => string) => Promise<import("./results.mjs").Result[]>} run
 */
export async function withGallery(app, run) {
  const outDir = mkdtempSync(join(tmpdir(), "ruxo-gallery-"));
  /** @type {import("vite").InlineConfig} */
  const config = {
    configFile: join(app.checkout, "web", "gallery", "vite.config.ts"),
    logLevel: "error",
    build: { outDir, emptyOutDir: true, copyPublicDir: false },
    preview: { port: 0, host: "127.0.0.1" },
  };
  let server;
  try {
    await build(config);
    server = await preview(config);
    const url = server.resolvedUrls?.local[0];
    return await run((example) => `${url}?bare&theme=light&show=${example}`);
  } finally {
    await server?.close();
    rmSync(outDir, { recursive: true });
  }
}

/**
 * @typedef {() => Promise<unknown>} Step
 * @typedef {{ prepare: () => Promise<Step> }} PreparedStep For a step that must first find what an earlier one shows.
 */

/**
 * The longest task of each step through a long list. `open` loads the list and returns the steps by name. A step
 * that leaves the page's markup as it was has done no work, and fails. The best run counts: a busy machine can only
 * make a task longer.
 *
 * @param {import("playwright").Page} page
 * @param {() => Promise<Record<string, Step | PreparedStep>>} open
 */
export async function measureSteps(page, open, aim = 50) {
  const best = {};
  for (let run = 0; run < RUNS; run++) {
    for (const [step, action] of Object.entries(await open())) {
      const take = "prepare" in action ? await action.prepare() : action;
      const before = await page.content();
      const { longestTask } = await trace(page, () => take().then(() => settle(page)));
      if ((await page.content()) === before) throw new Error(`Nothing has changed after ${step}.`);
      best[step] = Math.min(best[step] ?? longestTask, longestTask);
    }
  }
  return Object.entries(best).map(([step, value]) => ({ name: `Longest task while ${step}`, value, aim, unit: "ms" }));
}

/**
 * Scrolls slowly, then fast.
 *
 * @param {import("playwright").Page} page
 */
export async function scrollDown(page) {
  for (const distance of SCROLL_DISTANCES) {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(30);
  }
}

/** @param {import("playwright").Page} page */
export const type = (page, text) => page.keyboard.type(text, { delay: 100 });

/** @param {import("playwright").Page} page */
export async function erase(page, text) {
  for (const _letter of text) await page.keyboard.press("Backspace", { delay: 100 });
}

export function slowDownInput({ block }) {
  for (const type of ["mousedown", "click", "keydown", "scrollend"]) addEventListener(type, () => block(200), true);
}
