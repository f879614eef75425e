import { type BrowserContext, test as base, expect, type Page } from "@playwright/test";
import { createSandboxControl, type SandboxControl } from "../../sandbox/testing/control-client";
import { LOCAL_BASE_KEY } from "../../web/foundation/config/config.types";
import { startServer } from "./server";

interface TestFixtures {
  /** A fresh workspace for each test. */
  sandbox: SandboxControl;
  /** A page with a signed-in agent, not yet navigated anywhere. */
  agentPage: Page;
  /** Who that agent is, unless it is the owner: `test.use({ teammate: Teammate.Agent })`. */
  teammate: string | undefined;
  /** Opens a page for a teammate in a browser context of their own: `await openAs(Teammate.Agent)`. */
  openAs: (email: string) => Promise<Page>;
  /** The environment of signed-in pages: `test.use({ environment: "labs" })`. */
  environment: "staging" | "labs";
  /** Whether signed-in pages get the reminders that a stalled workspace shows, which would cover what others test. */
  hasReminders: boolean;
}

interface SignInOptions extends Pick<TestFixtures, "sandbox" | "environment" | "hasReminders"> {
  email?: string;
}

async function signIn(
  context: BrowserContext,
  { sandbox, environment, hasReminders, email }: SignInOptions,
): Promise<void> {
  const local = { "ruxo.auth.tokens": JSON.stringify(await sandbox.signIn(email)), [LOCAL_BASE_KEY]: environment };
  const session = hasReminders ? {} : { "ruxo.onboarding-modals": JSON.stringify({ isSetupSession: true }) };
  await context.addInitScript(
    (entries) => {
      // Blank pages have no storage, and frames of other origins are denied it.
      if (window.origin === "null" || window !== window.top) return;
      for (const [name, values] of Object.entries(entries)) {
        const storage = name === "local" ? localStorage : sessionStorage;
        for (const [key, value] of Object.entries(values)) {
          if (!storage.getItem(key)) storage.setItem(key, value);
        }
      }
    },
    { local, session },
  );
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
  context: async ({ context }, use) => {
    await use(context);
    // The next test gets the same one.
    await context.setOffline(false);
  },
  sandbox: async ({ origin }, use) => {
    const sandbox = createSandboxControl(origin);
    await sandbox.reset();
    await use(sandbox);
    await sandbox.setFaults({});
  },
  teammate: [undefined, { option: true }],
  environment: ["staging", { option: true }],
  hasReminders: [false, { option: true }],
  agentPage: async ({ page, sandbox, environment, hasReminders, teammate }, use) => {
    await signIn(page.context(), { sandbox, environment, hasReminders, email: teammate });
    await use(page);
  },
  openAs: async ({ browser, sandbox, environment, hasReminders }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async (email) => {
      const context = await browser.newContext();
      contexts.push(context);
      await signIn(context, { sandbox, environment, hasReminders, email });
      return context.newPage();
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
});

export { Teammate } from "../../sandbox/testing/control-client";
export { expect };
