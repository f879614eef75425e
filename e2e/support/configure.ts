import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";

/** Changes the chat settings as the owner, for what the screens don't offer or take long to do. */
export async function configure(page: Page, sandbox: SandboxControl, action: string, data: object): Promise<void> {
  await page.request.post(`/services/quintaro/v3.6/configuration/action/${action}`, {
    headers: { Authorization: `Bearer ${(await sandbox.signIn()).access}` },
    data,
  });
}
