/*
 * Runs the real condition hooks against a sandbox workspace and compares their settled answers. A
 * test first brings the workspace into a state, by changing data, injecting faults or patching the
 * cache, and then calls `resolve`, so the hook never starts on a half-prepared state. The last
 * test needs no workspace and checks the link filter directly.
 */
import { afterEach, expect, test, vi } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { tokenInfoQuery } from "@/services/permissions/token-info.get";
import { renderDataHook } from "@/testing/render-data-hook";
import { openWorkspace, sandbox } from "@/testing/workspace";
import { useAiAgentActivationCondition } from "./ai-agent-activation/use-ai-agent-activation-condition";
import { isGoogleLink } from "./forwarding-verification/forwarding-request";
import { useInstallCodeReminderCondition } from "./install-code-reminder/use-install-code-reminder-condition";

/**
 * Taken before a test replaces it. The stub passes other requests on to this reference; going
 * through the global would make it call itself.
 */
const { fetch } = globalThis;
afterEach(() => void vi.stubGlobal("fetch", fetch));

/** Whether the condition holds once it is known. */
async function resolve(useCondition: () => boolean | undefined): Promise<boolean | undefined> {
  const { result } = await renderDataHook(useCondition);
  // Conditions are `undefined` while they load, so this waits for true or false. One that never
  // settles fails the test here.
  await expect.poll(() => result.current).toBeTypeOf("boolean");
  return result.current;
}

test.each([
  ["has an AI agent that never answered", { hours_ago: 200, isOn: false, aiChats: 0 }, true],
  ["has only just moved", { hours_ago: 20, isOn: false, aiChats: 0 }, false],
  ["has turned its AI agent on", { hours_ago: 200, isOn: true, aiChats: 0 }, false],
  ["had its AI agent answer", { hours_ago: 200, isOn: false, aiChats: 3 }, false],
])("a migrated business that %s", async (_, { hours_ago, isOn, aiChats }, isReminded) => {
  // Ages of 200 and 20 hours lie on either side of the one day that a business is left in peace.
  await openWorkspace({ workspace: "moved", hours_ago });
  const id = getOldestAiAgentId(await aiAgentsQuery.ensure()) ?? "";
  await aiAgentsClient().updateStatus({ id, enabled: isOn });
  // The status was changed through the client directly, so the list is fetched again before the
  // hook reads it from the cache.
  await aiAgentsQuery.fetch();
  // Replaces the answer to the chat report alone, which sets how many chats the AI agent has had
  // without creating them.
  vi.stubGlobal("fetch", (url: string, init?: RequestInit) =>
    url.endsWith("total_chats") ? Response.json({ total: aiChats, records: {} }) : fetch(url, init),
  );
  expect(await resolve(useAiAgentActivationCondition)).toBe(isReminded);
});

// The third column names the request that fails. An unreadable source must give false, since a
// business that may already have customers shouldn't be told to install.
test.each([
  ["nothing connected", { workspace: "new" }, undefined, true],
  ["channels that can't be read", { workspace: "new" }, "inactive-websites", false],
  ["an archive that can't be read", { workspace: "new" }, "list_archives", false],
  ["a connected website", {}, "list_archives", false],
] as const)("the install reminder with %s", async (_, workspace, failing, isReminded) => {
  await openWorkspace(workspace);
  // Set after the workspace has opened, so the fault hits the condition's requests and not the
  // preparation.
  if (failing) await sandbox.setFaults({ fail: [{ match: failing, status: 500 }] });
  expect(await resolve(useInstallCodeReminderCondition)).toBe(isReminded);
});

test("the example chat is no sign of a customer", async () => {
  await openWorkspace({ workspace: "new" });
  const { chat_id: id } = await sandbox.startSampleChat();
  // Ended before the condition is read, so the example counts for nothing even as a finished chat.
  await unwrap(chatsClient().deactivateChat({ id, ignore_requester_presence: true }));
  expect(await resolve(useInstallCodeReminderCondition)).toBe(true);
});

test("who can't connect anything isn't reminded of it", async () => {
  await openWorkspace({ workspace: "new" });
  const tokenInfo = await tokenInfoQuery.ensure();
  // Changes the scope in the cached token info and keeps the rest, which is why the info has to be
  // loaded first.
  patchQuery(tokenInfoQuery.options.queryKey, () => ({ ...tokenInfo, scope: "" }));
  expect(await resolve(useInstallCodeReminderCondition)).toBe(false);
});

test("only a link to Google itself is taken for Google's", () => {
  const links = [
    "https://mail-settings.google.com/mail/vf-1",
    "https://google.com/",
    "http://mail.google.com/",
    "https://google.com.example/",
    "https://google.com@example.com/",
    "https://notgoogle.com/",
    "javascript:alert(1)//google.com",
  ];
  // The first two pass. The others fail on plain http, a longer domain, a host that follows the @,
  // a name that merely ends in google.com, and a script scheme.
  expect(links.filter(isGoogleLink)).toEqual(links.slice(0, 2));
});
