import { defineBrowserCommand, playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { findChromium } from "./scripts/chromium.mjs";

/** The pointer stays where the last test left it, and would open what the next one draws there. */
const parkPointer = defineBrowserCommand(({ page }) => page.mouse.move(-5, -5));

// Logic runs in node, components in a real Chromium: a component's test is a .test.tsx file.
export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    // A development page stands on one of the deployed environments.
    env: { MODE: "staging" },
    projects: [
      {
        extends: true,
        // The package itself fetches a whole browser as soon as it is imported.
        resolve: { alias: { electron: `${import.meta.dirname}/desktop/stand-in/electron.ts` } },
        test: {
          name: "logic",
          environment: "node",
          include: ["{web,sandbox,desktop,scripts}/**/*.test.ts"],
          setupFiles: ["./web/testing/logic-setup.ts"],
        },
      },
      {
        extends: true,
        // Named one by one: a package that is only found while the tests run brings a second React with it.
        optimizeDeps: {
          include: [
            "react",
            "react-dom",
            "react-dom/client",
            "react/jsx-dev-runtime",
            "vitest-browser-react",
            "@dnd-kit/core",
            "@dnd-kit/modifiers",
            "@dnd-kit/sortable",
            "@dnd-kit/utilities",
            "@floating-ui/react",
            "@lexical/link",
            "@lexical/list",
            "@lexical/markdown",
            "@lexical/react/LexicalComposer",
            "@lexical/react/LexicalComposerContext",
            "@lexical/react/LexicalContentEditable",
            "@lexical/react/LexicalErrorBoundary",
            "@lexical/react/LexicalHistoryPlugin",
            "@lexical/react/LexicalListPlugin",
            "@lexical/react/LexicalPlainTextPlugin",
            "@lexical/react/LexicalRichTextPlugin",
            "@lexical/utils",
            "@tanstack/react-query",
            "date-fns",
            "es-toolkit",
            "eventsource-parser",
            "lexical",
            "qrcode.react",
            "react-day-picker",
            "react-easy-crop",
            "react-markdown",
            "react-router",
            "react-virtuoso",
            "rehype-raw",
            "rehype-sanitize",
            "remark-gfm",
            "zustand",
            "zustand/middleware",
            "zustand/vanilla",
          ],
        },
        test: {
          name: "components",
          include: ["web/**/*.test.tsx"],
          setupFiles: ["./web/testing/component-setup.ts"],
          expect: { poll: { timeout: 10_000 } },
          // A real browser on a busy machine now and then misses a beat.
          retry: process.env.CI ? 2 : 0,
          css: { modules: { classNameStrategy: "non-scoped" } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: "chromium" }],
            commands: { parkPointer },
          },
        },
      },
    ],
  },
});
