import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build, preview } from "vite";
import { root } from "../setup.mjs";

const RUNS = 3;

/** Shows the component gallery, which is in no build of the page. */
async function startGallery() {
  const outDir = mkdtempSync(join(tmpdir(), "ruxo-gallery-"));
  const config = {
    configFile: join(root, "web", "gallery", "vite.config.ts"),
    logLevel: "error",
    build: { outDir, emptyOutDir: true, copyPublicDir: false },
    preview: { port: 0, host: "127.0.0.1" },
  };
  await build(config);
  const server = await preview(config);
  return {
    address: `http://127.0.0.1:${server.httpServer.address().port}/gallery/`,
    async stop() {
      await server.close();
      rmSync(outDir, { recursive: true });
    },
  };
}

/** The thread time of the page's longest task in milliseconds, excluding time taken by other processes. */
function findLongestTask(trace) {
  const { traceEvents } = JSON.parse(trace);
  const threads = traceEvents
    .filter(({ name, args }) => name === "thread_name" && args.name === "CrRendererMain")
    .map(({ pid, tid }) => `${pid} ${tid}`);
  const tasks = traceEvents.filter(({ pid, tid, tdur }) => tdur && threads.includes(`${pid} ${tid}`));
  return Math.max(0, ...tasks.map(({ tdur }) => tdur / 1000));
}

async function measureTask(page, run) {
  const browser = page.context().browser();
  await browser.startTracing(page, { categories: ["toplevel"] });
  await run();
  await page.waitForTimeout(300);
  return findLongestTask(await browser.stopTracing());
}

/**
 * Opens an example several times, runs its steps, and reports the longest task with its step. The best run counts,
 * since a busy machine can only make a task longer.
 */
async function measureExample(page, subject, open) {
  const best = {};
  for (let run = 0; run < RUNS; run++) {
    for (const [step, take] of Object.entries(await open())) {
      best[step] = Math.min(best[step] ?? Number.POSITIVE_INFINITY, await measureTask(page, take));
    }
  }
  const [[step, time]] = Object.entries(best).sort(([, a], [, b]) => b - a);
  return { name: `Longest task in ${subject}, while ${step}`, value: time, aim: 50, unit: " ms" };
}

/** Prepares a click on the element's center. The lookup happens now, since it also costs the page time. */
async function prepareClick(page, locator) {
  const { x, y, width, height } = await locator.boundingBox();
  return () => page.mouse.click(x + width / 2, y + height / 2);
}

async function scroll(page, distances) {
  for (const distance of distances) {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(30);
  }
}

async function typeAndDelete(page, text) {
  await page.keyboard.type(text, { delay: 100 });
  for (const _letter of text) await page.keyboard.press("Backspace", { delay: 100 });
}

const SLOWLY = Array(20).fill(300);
const FAST = Array(10).fill(20_000);

async function openTable(page, url) {
  await page.goto(`${url}?bare&theme=light&show=Table.TenThousandRows`);
  const checkboxes = page.getByRole("checkbox");
  await checkboxes.nth(3).waitFor();
  const sortByName = await prepareClick(page, page.getByRole("columnheader", { name: "Name" }));
  const sortByCity = await prepareClick(page, page.getByRole("columnheader", { name: "City" }));
  const selectAll = await prepareClick(page, checkboxes.first());
  const selectRow = await prepareClick(page, checkboxes.nth(3));
  const search = await prepareClick(page, page.getByRole("searchbox"));
  return {
    async filtering() {
      await search();
      await typeAndDelete(page, "ada");
    },
    async sorting() {
      await sortByName();
      await page.waitForTimeout(300);
      await sortByCity();
    },
    "selecting a row": selectRow,
    "selecting all rows": selectAll,
    scrolling: () => scroll(page, [...SLOWLY, ...FAST]),
  };
}

async function openPicker(page, url) {
  await page.goto(`${url}?bare&theme=light&show=Picker.FiveThousandOptions`);
  const field = page.getByRole("combobox").first();
  await field.waitFor();
  const open = await prepareClick(page, field);
  await open();
  const choose = await prepareClick(page, page.getByRole("option").nth(3));
  await page.keyboard.press("Escape");
  return {
    opening: open,
    choosing: choose,
    searching: () => typeAndDelete(page, "12"),
    scrolling: () => scroll(page, [...SLOWLY, ...FAST]),
  };
}

/** Long lists of the design system, as its gallery shows them. */
export async function measureLists(benchmark) {
  const page = await benchmark.openPage();
  const gallery = await startGallery();
  try {
    return [
      await measureExample(page, "a table of 10,000 rows", () => openTable(page, gallery.address)),
      await measureExample(page, "a picker of 5,000 options", () => openPicker(page, gallery.address)),
    ];
  } finally {
    await page.context().close();
    await gallery.stop();
  }
}
