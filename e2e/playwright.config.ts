import { defineConfig } from "@playwright/test";
import { getTestBrowser } from "../scripts/chromium.mjs";

export default defineConfig({
  testDir: ".",
  outputDir: "../test-results",
  fullyParallel: true,
  // Each has a browser and a server, which together use a bit more than one core.
  workers: "75%",
  forbidOnly: Boolean(process.env.CI),
  retries: process.env.CI ? 2 : 0,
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
    // Tracing slows every test, so CI records only a retry. The DOM snapshots show what the film strip would.
    trace: { mode: process.env.CI ? "on-first-retry" : "retain-on-failure", screenshots: false },
  },
});
