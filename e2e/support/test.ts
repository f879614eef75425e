import { type BrowserContext, test as base, expect, type Page } from "@playwright/test";
import { createSandboxControl, type SandboxControl } from "../../sandbox/testing/control-client";
import { LOCAL_BASE_KEY } from "../../web/foundation/config/config.types";
import { startServer } from "./server";

interface TestFixtures {
  /** A fresh workspace for each test. */
  sandbox: SandboxControl;
  /** A page with a signed-in agent, not yet navigated anywhere. */
  agentPage: Page;
  /** Opens a page for a teammate in a browser context of their own: `await openAs(Teammate.Agent)`. */
  openAs: (email: string) => Promise<Page>;
  /** The environment of signed-in pages: `test.use({ environment: "labs" })`. */
  environment: "staging" | "labs";
}

async function signIn(context: BrowserContext, sandbox: SandboxControl, environment: string, email?: string) {
  const entries = { "ruxo.auth.tokens": JSON.stringify(await sandbox.signIn(email)), [LOCAL_BASE_KEY]: environment };
  await context.addInitScript((entries) => {
    // Blank pages have no storage, and frames of other origins are denied it.
    if (window.origin === "null" || window !== window.top) return;
    for (const [key, value] of Object.entries(entries)) {
      if (!localStorage.getItem(key)) localStorage.setItem(key, value);
    }
  }, entries);
}

export const test = base.extend<TestFixtures, { origin: string }>({
  origin: [
    // biome-ignore lint/correctness/noEmptyPattern: fixtures declare their dependencies by destructuring.
    async ({}, use) => {
      const server = await startServer();
      await use(server.origin);
      server.stop();
    },
    { scope: "worker" },
  ],
  baseURL: async ({ origin }, use) => use(`${origin}/app/`),
  sandbox: async ({ origin }, use) => {
    const sandbox = createSandboxControl(origin);
    await sandbox.reset();
    await use(sandbox);
    await sandbox.setFaults({});
  },
  environment: ["staging", { option: true }],
  agentPage: async ({ page, sandbox, environment }, use) => {
    await signIn(page.context(), sandbox, environment);
    await use(page);
  },
  openAs: async ({ browser, sandbox, environment }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async (email) => {
      const context = await browser.newContext();
      contexts.push(context);
      await signIn(context, sandbox, environment, email);
      return context.newPage();
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
});

export { Teammate } from "../../sandbox/testing/control-client";
export { expect };
