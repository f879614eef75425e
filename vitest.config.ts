import { defineBrowserCommand, playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { startSandbox } from "./sandbox/testing/browser-command.ts";
import { cachedModules } from "./scripts/cached-modules.mjs";
import { getTestBrowser } from "./scripts/chromium.mjs";
import { LongestFirst } from "./scripts/longest-first.mjs";
import { listPagePackages } from "./scripts/page-packages.mjs";
import { resettableStores } from "./scripts/resettable-stores.mjs";
import RetryReporter from "./scripts/retry-reporter.mjs";

/** The pointer stays where the last test left it, and would open what the next one draws there. */
const parkPointer = defineBrowserCommand(({ page }) => page.mouse.move(-5, -5));

const emulateMotion = defineBrowserCommand(({ page }, reducedMotion: "reduce" | "no-preference") =>
  page.emulateMedia({ reducedMotion }),
);

// The expected texts name hours and days of this zone. The workers and the browser inherit it.
process.env.TZ = "UTC";

// Logic runs in node, components in a real Chromium: a component's test is a .test.tsx file.
export default defineConfig({
  resolve: {
    tsconfigPaths: true,
    // Tests know no deployment but the sandbox.
    alias: [{ find: "./deployment.json", replacement: `${import.meta.dirname}/web/testing/no-deployment.json` }],
  },
  test: {
    // A development page stands on one of the deployed environments.
    env: { MODE: "staging" },
    reporters: ["default", new RetryReporter()],
    sequence: { sequencer: LongestFirst },
    // A busy machine now and then misses a beat.
    retry: 2,
    // Tests cause hundreds of errors on purpose.
    silent: "passed-only",
    // Browser mode doesn't read the variable by itself.
    maxWorkers: Number(process.env.VITEST_MAX_WORKERS) || undefined,
    projects: [
      {
        extends: true,
        // The package itself fetches a whole browser as soon as it is imported.
        resolve: { alias: { electron: `${import.meta.dirname}/desktop/stand-in/electron.ts` } },
        test: {
          name: "logic",
          environment: "node",
          // Some tests start a sandbox with thousands of records, beside browsers that share the processor.
          testTimeout: 60_000,
          hookTimeout: 60_000,
          // Each file gets its modules anew, but not a thread of its own.
          pool: "vmThreads",
          vmMemoryLimit: "300MB",
          // Every test file imports its packages anew, and each of these is dozens or hundreds of files unless bundled.
          deps: {
            optimizer: { ssr: { enabled: true, include: ["es-toolkit", "@tanstack/react-query", "zod", "date-fns"] } },
          },
          include: ["{web,sandbox,desktop,scripts}/**/*.test.ts"],
          setupFiles: ["./web/testing/logic-setup.ts"],
        },
      },
      {
        extends: true,
        plugins: [resettableStores(), cachedModules()],
        // Named, since finding them takes long, and one that is only found while the tests run brings a second React.
        optimizeDeps: {
          noDiscovery: true,
          include: ["axe-core", "react/jsx-dev-runtime", "vitest-browser-react", ...listPagePackages()],
        },
        test: {
          name: "components",
          include: ["web/**/*.test.tsx"],
          setupFiles: ["./web/testing/component-setup.ts"],
          expect: { poll: { timeout: 10_000 } },
          // A wait ends with the test's own time, so on a busy machine a slow test would report a missing element.
          testTimeout: 60_000,
          css: { modules: { classNameStrategy: "non-scoped" } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({
              launchOptions: getTestBrowser(),
              // Without a graphics card every animation is painted by the processor. See `showMotion`.
              contextOptions: { reducedMotion: "reduce" },
              // A missing element is reported long before the test's time is up.
              actionTimeout: 10_000,
            }),
            instances: [{ browser: "chromium" }],
            commands: { emulateMotion, parkPointer, startSandbox },
          },
        },
      },
    ],
  },
});
