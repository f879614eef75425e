/*
 * Starts the built desktop program as a child process and gives tests two ways into it: messages
 * over IPC for the system's UI, and a DevTools connection for the pages. The `launch` fixture
 * forks the program, wraps it in a `Desktop` and remembers it for the teardown. The DevTools
 * connection opens with the first `getPage`, at an address that is itself asked for over IPC.
 */
import { type ChildProcess, fork } from "node:child_process";
import { existsSync } from "node:fs";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { type BrowserContext, chromium, type Page } from "@playwright/test";
import type { Control } from "../../desktop/stand-in/control";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { test as base, expect as baseExpect } from "../support/test";

const root = dirname(dirname(dirname(fileURLToPath(import.meta.url))));
/**
 * A relative BUILD_DIR counts from the root of the repository, and an absolute one is taken as it
 * is.
 */
const PROGRAM = join(resolve(root, process.env.BUILD_DIR ?? "build"), "desktop", "stand-in.js");
const MAIN_PAGE = /^https:\/\/-\/app\//;

/** A browser, the application and its page start for each test. */
export const expect = baseExpect.configure({ timeout: 20_000 });

/**
 * Each call crosses to another process, so every result becomes a promise; `Awaited` keeps methods
 * that are already asynchronous from getting a promise within a promise.
 */
type System = {
  [Name in keyof Control]: (...parameters: Parameters<Control[Name]>) => Promise<Awaited<ReturnType<Control[Name]>>>;
};

export interface Desktop {
  /** The system UI around the page: menus, tray, links, message boxes. */
  system: System;
  /** The page in the main window, or another one by its URL. */
  getPage: (address?: RegExp) => Promise<Page>;
  /** The exit code, once the application has ended. */
  end: Promise<number | null>;
  getOutput: () => string;
}

interface LaunchOptions {
  switches?: string[];
  env?: Record<string, string>;
}

interface Fixtures {
  /** Starts the application; a second launch reuses the data stored by the first. */
  launch: (options?: LaunchOptions) => Promise<Desktop>;
}

/**
 * Pairs each request with its reply by a running id, so replies may arrive in any order.
 */
function createSystem(program: ChildProcess): System {
  const calls = new Map<number, { resolve: (result: never) => void; reject: (error: Error) => void }>();
  program.on("message", ({ id, result, error }: { id: number; result: never; error?: string }) => {
    // Only a missing `error` counts as success; an empty message still rejects.
    if (error === undefined) calls.get(id)?.resolve(result);
    else calls.get(id)?.reject(new Error(error));
    calls.delete(id);
  });
  let lastId = 0;
  const call = (name: string | symbol, parameters: unknown[]) =>
    new Promise((resolve, reject) => {
      lastId += 1;
      calls.set(lastId, { resolve, reject });
      program.send({ id: lastId, name, parameters });
    });
  // Turns any property name into a remote call, even `then`. A bare `System` therefore mustn't be
  // awaited or returned from an async function, as it would be taken for a promise; inside a
  // `Desktop` it is fine.
  return new Proxy({} as System, {
    get:
      (_, name) =>
      (...parameters: unknown[]) =>
        call(name, parameters),
  });
}

async function openContext(system: System): Promise<BrowserContext> {
  const browser = await chromium.connectOverCDP(await system.getDebuggingUrl());
  // Over CDP the first context is the browser's default one, which holds the application's
  // windows.
  const [context] = browser.contexts();
  if (!context) throw new Error("The application shows no window");
  return context;
}

function createDesktop(program: ChildProcess): Desktop {
  const system = createSystem(program);
  // Keeps the promise and not its result, so that two early `getPage` calls share one connection.
  let context: Promise<BrowserContext> | null = null;
  let output = "";
  for (const stream of [program.stdout, program.stderr]) {
    stream?.on("data", (chunk) => {
      output += chunk;
    });
  }
  // The exit listener is attached right away, so an exit before the test awaits `end` isn't
  // missed. The code is null if a signal ended the program.
  return {
    system,
    end: new Promise((onEnd) => program.once("exit", onEnd)),
    getOutput: () => output,
    async getPage(url = MAIN_PAGE) {
      context ??= openContext(system);
      const opened = await context;
      // Searches afresh each time, since windows open and change their address while `getPage`
      // polls.
      const find = () => opened.pages().find((candidate) => url.test(candidate.url()));
      await expect.poll(find, { message: `a page at ${url}` }).toBeDefined();
      const page = find() as Page;
      // Without a listener Playwright would dismiss the page's dialogs itself.
      page.on("dialog", () => {});
      return page;
    },
  };
}

/** Signs the agent in without going through the browser. */
export async function signIn(page: Page, sandbox: SandboxControl, path = "inbox/chats/all"): Promise<void> {
  // The button shows that the application's page has loaded; storage belongs to an origin, so
  // writing earlier could miss it.
  await page.getByRole("button", { name: "Log in" }).waitFor();
  await page.evaluate(
    (record) => {
      localStorage.setItem("ruxo.auth.tokens", record);
      // No reminder of a stalled workspace opens in the session that has set it up.
      sessionStorage.setItem("ruxo.onboarding-modals", JSON.stringify({ isSetupSession: true }));
    },
    JSON.stringify(await sandbox.signIn()),
  );
  // Loads the page anew, so that it starts with the stored tokens.
  await page.goto(`https://-/app/${path}`);
}

export const test = base.extend<Fixtures>({
  // Playwright sets up a fixture that is named here, so the sandbox is prepared even for a test
  // that doesn't ask for it.
  async launch({ origin, sandbox: _freshWorkspace }, use, testInfo) {
    if (!existsSync(PROGRAM)) throw new Error("The desktop application isn't built: node scripts/build-desktop.mjs");
    const folder = await mkdtemp(join(tmpdir(), "ruxo-desktop-"));
    const programs: { program: ChildProcess; desktop: Desktop }[] = [];

    await use(async ({ switches = [], env = {} } = {}) => {
      // `env` is spread last, so a test can override the defaults before it.
      const program = fork(PROGRAM, [`--user-data-dir=${folder}`, ...switches], {
        stdio: ["ignore", "pipe", "pipe", "ipc"],
        env: { ...process.env, STAND_IN_HEADLESS: "1", RUXO_SANDBOX: origin, ...env },
      });
      const desktop = createDesktop(program);
      programs.push({ program, desktop });
      return desktop;
    });

    // Runs after the test. Killing a program that has already ended does nothing, and its `end` is
    // already settled. Waiting for it matters: a live program could still write to the folder
    // removed below.
    for (const { program, desktop } of programs) {
      program.kill();
      await desktop.end;
      await testInfo.attach("output of the application", { body: desktop.getOutput(), contentType: "text/plain" });
    }
    await rm(folder, { recursive: true, force: true, maxRetries: 10, retryDelay: 100 });
  },
});
