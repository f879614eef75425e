/*
 * Checks how a remembered inbox path is resolved against the cached chat summaries, which paths
 * count as an open chat, and how query parameters merge. The chats are written straight into the
 * query cache, so no request is involved.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { ME, sampleAgent, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { parseInboxChatPath } from "./inbox-chat-path";
import { mergeSearchParams, resolveRememberedInboxPath } from "./resolve-remembered-path";

// Fixes who the current agent is, so that a chat assigned to `ME` counts as the agent's own.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

const addChat = (id: string, agent: string, change = {}) =>
  chatSummaryQuery.set(
    id,
    sampleSummary(id, {
      users: [sampleUser(), sampleAgent(agent)],
      last_thread_summary: sampleThread("T2", change),
    }),
  );

// Clearing the cache first keeps a chat set by one test, such as `sample`, out of the next.
beforeEach(() => {
  queryClient().clear();
  addChat("mine", ME);
  addChat("theirs", "eve@shop.example");
});

// Both known chats have T2 as their last thread. A path with T2 is kept whole, query included; one
// with T1 loses its thread and query; a chat that doesn't fit or isn't cached leads to its list.
test.each([
  ["the thread that goes on", "/inbox/chats/my/mine/T2?sidebar=x", "/inbox/chats/my/mine/T2?sidebar=x"],
  ["an earlier thread", "/inbox/chats/my/mine/T1?sidebar=x", "/inbox/chats/my/mine"],
  ["a chat that has gone to somebody else", "/inbox/chats/my/theirs/T2", "/inbox/chats/my"],
  ["somebody else's chat among all", "/inbox/chats/all/theirs/T2", "/inbox/chats/all/theirs/T2"],
  ["a chat that isn't known", "/inbox/ai-agents/A1/active/C1/T1", "/inbox/ai-agents/A1/active"],
  ["another screen", "/inbox/tickets/open?page=2", "/inbox/tickets/open?page=2"],
])("a remembered path to %s", (_, remembered, path) => {
  expect(resolveRememberedInboxPath(remembered)).toBe(path);
});

// The view is `all`, where even somebody else's chat stays open, so it is the ended thread that
// sends this one to the list.
test("a finished sample chat redirects to its list", () => {
  const properties = { chats: { onboarding_agent_id: ME } };
  const last_thread_summary = sampleThread("T2", { active: false });
  chatSummaryQuery.set("sample", sampleSummary("sample", { properties, last_thread_summary }));
  expect(resolveRememberedInboxPath("/inbox/chats/all/sample/T2")).toBe("/inbox/chats/all");
});

// The first two have a view that isn't accepted below `chats`; the last two lack a thread ID.
test.each([
  ["/inbox/chats/active/C1/T1"],
  ["/inbox/chats/nowhere/C1/T1"],
  ["/inbox/chats/my/C1"],
  ["/inbox/ai-agents/active/C1"],
])("%s is no open chat", (path) => {
  expect(parseInboxChatPath(path)).toBeNull();
});

// `page` stays 2 because the target's own value wins, while both values of `tab` are added. With
// no current parameters, the target comes back untouched, hash included.
test("adds the parameters of the current URL that the target lacks", () => {
  expect(mergeSearchParams("/inbox/tickets/open?page=2", "?page=5&tab=x&tab=y")).toBe(
    "/inbox/tickets/open?page=2&tab=x&tab=y",
  );
  expect(mergeSearchParams("/inbox/chats/all#top", "")).toBe("/inbox/chats/all#top");
});
