import { test as base, expect, type Page } from "@playwright/test";
import { createSandboxControl, type SandboxControl } from "./sandbox";
import { startServer } from "./server";

interface TestFixtures {
  /** A fresh workspace for each test. */
  sandbox: SandboxControl;
  /** A page whose agent is signed in. It still has to go somewhere. */
  agentPage: Page;
}

export const test = base.extend<TestFixtures, { origin: string }>({
  origin: [
    // biome-ignore lint/correctness/noEmptyPattern: fixtures name what they need by taking it apart.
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
  agentPage: async ({ page, sandbox }, use) => {
    const tokens = await sandbox.signIn();
    await page.addInitScript((record) => {
      if (!localStorage.getItem("ruxo.auth.tokens")) localStorage.setItem("ruxo.auth.tokens", record);
    }, JSON.stringify(tokens));
    await use(page);
  },
});

export { expect };
