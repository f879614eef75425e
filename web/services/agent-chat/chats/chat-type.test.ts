/*
 * Checks how a chat is sorted by its relation to the signed-in agent, here ME. The table covers
 * assignee, supervisor, queue, pinning and remembered closed threads by passing summaries
 * directly; the last test goes through the cache by id. The setup before each test refills the
 * query cache and the store, which these tests share.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ME, sampleAgent, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { botQuery } from "../../configuration/agents/bots.get";
import type { ChatUser, Thread } from "../chat.types";
import { chatSummaryQuery } from "./chat-summaries";
import { getChatType } from "./chat-type";

vi.mock(import("../../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

const BOT = "bot-1";
/**
 * Both flags are needed: isRoutingPinnedAndContinuous refuses one without the other.
 */
const PINNED = { routing: { pinned: true, continuous: true } };
/**
 * Visibility "agents" is what tells a supervisor from an assignee.
 */
const supervisor = (id: string) => sampleAgent(id, { visibility: "agents" });

beforeEach(() => {
  // Clears first, since the bot set on the next line lives in the query cache too.
  queryClient().clear();
  botQuery.set(BOT, { id: BOT, name: "Helper", owner_client_id: "client-ai-agents" });
  // Remembers the thread closed-mine under "my". Two rows use that id: the closed one gives "my",
  // the open one ignores the record and gives "queued".
  useInboxChatsStore.setState({ recentlyVisitedChats: { my: ["closed-mine"] } });
});

// Columns are the name, the agents, the thread's overrides and the expected type. Both queue rows
// are pinned: wait_time 20 gives "queued" before pinning is looked at, while wait_time 0 skips the
// queue and pinning gives "unassigned". The string "true" fails the strict comparison, so that row
// falls back to "queued".
test.each<[string, ChatUser[], Partial<Thread>, string]>([
  ["my own, though supervised", [sampleAgent(ME), supervisor("eve@shop.example")], {}, "my"],
  ["supervised by me", [sampleAgent("eve@shop.example"), supervisor(ME)], {}, "supervised"],
  ["somebody else's", [sampleAgent("eve@shop.example")], {}, "other"],
  ["left by me", [sampleAgent("eve@shop.example"), { ...supervisor(ME), present: false }], {}, "other"],
  ["an AI agent's", [sampleAgent(BOT)], {}, "ai_agent"],
  ["an AI agent's, supervised by me", [sampleAgent(BOT), supervisor(ME)], {}, "supervised"],
  ["queued", [], { queue: { position: 3, wait_time: 20, queued_at: "" }, properties: PINNED }, "queued"],
  [
    "pinned, with no time to wait",
    [],
    { queue: { position: 3, wait_time: 0, queued_at: "" }, properties: PINNED },
    "unassigned",
  ],
  ["not really pinned", [], { properties: { routing: { pinned: "true" as never, continuous: true } } }, "queued"],
  ["closed", [], { active: false }, "unassigned"],
  ["closed after I saw it among mine", [], { id: "closed-mine", active: false }, "my"],
  ["open again", [], { id: "closed-mine" }, "queued"],
])("a chat that is %s", (_, agents, thread, type) => {
  // The customer is present in each row, so an empty agents column means a chat without an
  // assignee, not one without users.
  const users = [sampleUser(), ...agents];
  expect(getChatType(sampleSummary("c1", { users, last_thread_summary: sampleThread("t1", thread) }))).toBe(type);
});

test("looks a chat up by its id; an unknown one is somebody else's", () => {
  chatSummaryQuery.set("c1", sampleSummary("c1", { users: [sampleAgent(ME)] }));
  expect(getChatType("c1")).toBe("my");
  // Nothing was cached for c2, so there is no summary to judge.
  expect(getChatType("c2")).toBe("other");
});
