import { expect, onTestFinished } from "vitest";
import { commands } from "vitest/browser";
import { cleanup } from "vitest-browser-react";
import { loadSignedInAgent } from "@/app-shell/root/load-signed-in-agent";
import { configService, getConfig } from "@/foundation/config/config.instance";
import { getSandboxConfig } from "@/foundation/config/deployment";
import { queryClient } from "@/foundation/query/query-client.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { createSandboxControl, type SandboxControl, type WorkspaceOptions } from "../../sandbox/testing/control-client";
import { resetStores } from "./zustand";

export { Teammate } from "../../sandbox/testing/control-client";

declare module "vitest/browser" {
  interface BrowserCommands {
    startSandbox: () => Promise<string>;
  }
}

export interface SignInOptions extends WorkspaceOptions {
  /** The e-mail address of who signs in, such as `Teammate.Agent`. The default is the main agent, the owner. */
  as?: string;
  /** The environment that flags see. */
  environment?: "staging" | "labs";
}

// One sandbox per test file, started on import: the page's clients read their URLs only once.
const origin = await commands.startSandbox();
Object.assign(getConfig(), getSandboxConfig(origin.replace("127.0.0.1", "localhost")));

/** The control API of this test file's sandbox. */
export const sandbox: SandboxControl = createSandboxControl(origin);

let isOpen = false;
export const isWorkspaceOpen = () => isOpen;

/**
 * Gives the test a fresh workspace, an empty cache, default stores and a signed-in agent. `renderScreen` calls it
 * unless the test has: do so to choose the teammate, or to prepare chats and faults before the first render.
 */
export async function openWorkspace({ as, environment = "staging", ...workspace }: SignInOptions = {}): Promise<void> {
  await cleanup();
  await sandbox.reset(workspace);
  const tokens = await sandbox.signIn(as);
  queryClient().clear();
  resetStores();
  localStorage.clear();
  sessionStorage.clear();
  configService().getEnvironment = () => environment;
  tokenStorage().saveTokens(tokens);
  await loadSignedInAgent();
  isOpen = true;
  onTestFinished(async () => {
    isOpen = false;
    await cleanup();
  });
}

/**
 * On a busy machine the first connection can take seconds. Until then a change may be refused, and afterwards the page
 * repeats by itself what has failed.
 */
export async function waitForConnection(): Promise<void> {
  await expect.poll(() => sandbox.getChatLogins()).not.toHaveLength(0);
}
