import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build, preview } from "vite";
import { root } from "../setup.mjs";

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

/** Milliseconds that the page's longest task has worked, without the time in which other programs had the processor. */
function findLongestTask(trace) {
  const { traceEvents } = JSON.parse(trace);
  const threads = traceEvents
    .filter(({ name, args }) => name === "thread_name" && args.name === "CrRendererMain")
    .map(({ pid, tid }) => `${pid} ${tid}`);
  const tasks = traceEvents.filter(({ pid, tid, tdur }) => tdur && threads.includes(`${pid} ${tid}`));
  return Math.max(0, ...tasks.map(({ tdur }) => tdur / 1000));
}

/** Takes the steps one after another and gives the longest task, named after its step. */
async function measureSteps(page, subject, steps) {
  const browser = page.context().browser();
  const results = [];
  for (const [step, run] of Object.entries(steps)) {
    await browser.startTracing(page, { categories: ["toplevel"] });
    await run();
    await page.waitForTimeout(300);
    results.push({ step, time: findLongestTask(await browser.stopTracing()) });
  }
  const { step, time } = results.reduce((longest, result) => (result.time > longest.time ? result : longest));
  return { name: `Longest task in ${subject}, while ${step}`, value: time, aim: 50, unit: " ms" };
}

async function measureTable(page, address) {
  await page.goto(`${address}?bare&theme=light&show=Table.TenThousandRows`);
  const checkboxes = page.getByRole("checkbox");
  const search = page.getByRole("textbox");
  await checkboxes.nth(3).waitFor();
  return measureSteps(page, "a table of 10,000 rows", {
    async scrolling() {
      await page.getByRole("table").hover();
      for (let turn = 0; turn < 30; turn++) {
        await page.mouse.wheel(0, turn < 20 ? 300 : 20_000);
        await page.waitForTimeout(30);
      }
    },
    async sorting() {
      await page.getByRole("columnheader", { name: "Name" }).click();
      await page.getByRole("columnheader", { name: "Visits" }).click();
    },
    async filtering() {
      await search.click();
      await page.keyboard.type("ada", { delay: 100 });
      for (let count = 0; count < 3; count++) await page.keyboard.press("Backspace", { delay: 100 });
    },
    async "selecting a row"() {
      await checkboxes.nth(2).click();
    },
    async "selecting all rows"() {
      await checkboxes.first().click();
    },
  });
}

async function measurePicker(page, address) {
  await page.goto(`${address}?bare&theme=light&show=Picker.FiveThousandOptions`);
  const field = page.getByRole("combobox").first();
  const options = page.getByRole("option");
  await field.waitFor();
  return measureSteps(page, "a picker of 5,000 options", {
    async opening() {
      await field.click();
      await options.first().waitFor();
    },
    async scrolling() {
      await options.first().hover();
      for (let turn = 0; turn < 20; turn++) {
        await page.mouse.wheel(0, 300);
        await page.waitForTimeout(30);
      }
    },
    async choosing() {
      await options.nth(5).click();
    },
    async searching() {
      await page.keyboard.type("12", { delay: 100 });
      for (let count = 0; count < 2; count++) await page.keyboard.press("Backspace", { delay: 100 });
    },
  });
}

/** Long lists of the design system, as its gallery shows them. */
export async function measureLists(benchmark) {
  const gallery = await startGallery();
  const page = await benchmark.openPage();
  try {
    return [await measureTable(page, gallery.address), await measurePicker(page, gallery.address)];
  } finally {
    await page.context().close();
    await gallery.stop();
  }
}
