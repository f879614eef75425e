import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { findChromium } from "./scripts/chromium.mjs";

// Logic runs in node, components in a real Chromium: a component's test is a .test.tsx file.
export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: "logic",
          environment: "node",
          include: ["{web,sandbox,desktop,scripts}/**/*.test.ts"],
          setupFiles: ["./web/testing/logic-setup.ts"],
        },
      },
      {
        extends: true,
        optimizeDeps: { include: ["react", "react-dom/client", "react/jsx-dev-runtime", "vitest-browser-react"] },
        test: {
          name: "components",
          include: ["web/**/*.test.tsx"],
          setupFiles: ["./web/testing/component-setup.ts"],
          css: { modules: { classNameStrategy: "non-scoped" } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: "chromium" }],
          },
        },
      },
    ],
  },
});
