import { defineConfig } from "@playwright/test";
import { getTestBrowser } from "../scripts/chromium.mjs";

export default defineConfig({
  testDir: ".",
  outputDir: "../test-results",
  fullyParallel: true,
  // The desktop application's tests are long: as the last, they would leave most processors idle.
  projects: [{ testDir: "desktop" }, { testIgnore: "desktop/**" }],
  // Each has a browser and a server, which together use a bit more than one core.
  workers: "75%",
  forbidOnly: Boolean(process.env.CI),
  retries: 2,
  reporter: [["list"]],
  // Long enough for a busy machine.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    browserName: "chromium",
    launchOptions: getTestBrowser(),
    viewport: { width: 1440, height: 900 },
    locale: "en-US",
    // A step that can't be taken fails by itself, long before a slow test's time is up.
    actionTimeout: 45_000,
    // The next test starts with an empty storage, but with the page's compiled code, which halves the cost of a start.
    reuseContext: true,
    // Without a graphics card every animation is painted by the processor.
    contextOptions: { reducedMotion: "reduce" },
    // Tracing slows every test: `--trace on` records one. The DOM snapshots show what the film strip would.
    trace: { mode: "on-first-retry", screenshots: false },
  },
});
