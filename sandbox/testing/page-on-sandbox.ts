import { afterAll, beforeAll, beforeEach, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { stubPage } from "@/testing/page-stubs";
import { PageSocket } from "@/testing/socket-server";
import { serveSandbox, type TestSandbox } from "./start-sandbox";

/**
 * Lets the page's own modules talk to a sandbox: one for all tests of the file, since the page reads its URLs
 * once, with a fresh workspace for each. Its main agent is signed in.
 */
export function putPageOnSandbox(): TestSandbox {
  let sandbox: Awaited<ReturnType<typeof serveSandbox>>;
  beforeAll(async () => {
    sandbox = await serveSandbox();
  });
  afterAll(() => sandbox.stop());
  beforeEach(async () => {
    stubPage();
    vi.stubGlobal("WebSocket", PageSocket);
    vi.stubGlobal("location", new URL(`${sandbox.origin}/app/`));
    await sandbox.control.reset();
    queryClient().clear();
    tokenStorage().saveTokens(await sandbox.control.signIn());
  });
  return {
    get origin() {
      return sandbox.origin;
    },
    get control() {
      return sandbox.control;
    },
    call: (...request) => sandbox.call(...request),
    signIn: (email) => sandbox.signIn(email),
  };
}
