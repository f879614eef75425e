/*
 * Tests how the AI agent services cope with incomplete or odd input: error bodies without the
 * expected fields, broken stream events, failed knowledge sources and canned responses without
 * tags. The stream test replaces the global fetch, while the source test writes straight into the
 * query client that the readers use. That client is shared, so it is emptied before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockToken } from "@/testing/mock-token";
import type { HubSource, KnowledgeSourceStatus, LearnedSource } from "../../knowledge/knowledge.types";
import { MirroweApiError } from "../../mirrowe/mirrowe-api.error";
import { AiAgentsApiError, PublicAiAgentsApiError } from "../ai-agents-api.error";
import { attachAutotags } from "../autotags/autotags.list";
import { chatWithAiAgent } from "./agents.chat";
import { AgentsApiError } from "./agents-api.error";
import { aiAgentSourceSummaries, hasUsableSource } from "./ai-agent-sources";

mockToken();

beforeEach(() => queryClient().clear());

// A number or a string counts as a reason. NaN is a number by type but is dropped, as are an
// object and a body that is plain text.
test.each([
  [{ reason_code: 10002 }, 10002],
  [{ reason_code: "BLOCKED" }, "BLOCKED"],
  [{ reason_code: Number.NaN }, undefined],
  [{ reason_code: { code: 1 } }, undefined],
  ["Bad gateway", undefined],
])("the reason in %o is %s", (data, reason) => {
  expect(new AgentsApiError("x", { data }).reasonCode).toBe(reason);
});

test("errors without a body have defaults for every field", () => {
  // Both classes share these defaults and differ in innerError: undefined for one, null for the
  // other.
  const nothing = { error: "", errorMessage: "", errorStatus: 0, statusCode: 0 };
  expect(new PublicAiAgentsApiError("x")).toMatchObject({ ...nothing, innerError: undefined });
  expect(new AiAgentsApiError("x")).toMatchObject({ ...nothing, innerError: null });
  // The capital T occurs in an ISO timestamp but not in "then", so this fails if the invalid value
  // is kept.
  expect(new MirroweApiError("x", { data: { timestamp: "then" } })).toMatchObject({
    statusType: "serverError",
    statusCode: 0,
    timestamp: expect.stringContaining("T"),
    details: "",
    path: "",
  });
});

test("a malformed event is reported, and the reply continues", async () => {
  // In order: broken JSON, which is reported; an event without an action, which is dropped
  // silently; empty data, which is skipped; and a valid event, which must still arrive.
  const lines = ["data: {", 'data: {"text":"no action"}', "data:", 'data: {"action":"response_started"}'];
  const headers = { "Content-Type": "text/event-stream; charset=utf-8" };
  vi.stubGlobal("fetch", async () => new Response(`${lines.join("\n\n")}\n\n`, { headers }));
  const [onMessage, onError] = [vi.fn(), vi.fn()];
  const data = { agent_id: "a1", chat_id: "t1", message: "Hi" };
  await chatWithAiAgent({ data, handlers: { onMessage, onError } });
  expect(onError.mock.calls).toMatchObject([[{ errorType: "parse_error", status: 422 }]]);
  expect(onMessage.mock.calls).toEqual([[{ action: "response_started" }]]);

  // A JSON response isn't an event stream, so the call itself rejects, even without an onError
  // handler.
  vi.stubGlobal("fetch", async () => Response.json({}));
  await expect(chatWithAiAgent({ data, handlers: {} })).rejects.toMatchObject({ errorType: "connection_error" });
});

const learned = (id: string, status: KnowledgeSourceStatus, learned_at: string | null): LearnedSource => ({
  id,
  name: id,
  source_type: "URL",
  status,
  learned_at,
  created_at: "",
  updated_at: "",
  agent_skills: [],
});

test("a source stays usable when only relearning it has failed", () => {
  // Only hub sources have a "type"; learned ones have "source_type". The keys must equal those
  // that readHubSource and readLearnedSource look up.
  const cache = (source: LearnedSource | HubSource) =>
    queryClient().setQueryData(
      "type" in source ? ["knowledge-hub-api", "get-source", source.id] : ["ai-agents-api", "skills-list", source.id],
      source,
    );
  cache(learned("never", "FAILED", null));
  cache(learned("once", "FAILED", "2026-01-01"));
  const written = { name: "", created_at: "", updated_at: "", synchronized_at: null };
  cache({ ...written, id: "article", type: "ARTICLE", status: "FAILED" });
  cache({ ...written, id: "other", type: "NOTE", status: "COMPLETED" });
  // "gone" isn't cached and NOTE isn't a hub source type, so both drop out. The other two keep the
  // order of the ids, not that in which they were cached.
  const summaries = aiAgentSourceSummaries(["article", "never", "gone", "other"]);
  expect(summaries).toEqual([
    { id: "article", source_type: "ARTICLE", status: "FAILED", synchronized_at: null },
    { id: "never", source_type: "URL", status: "FAILED", learned_at: null },
  ]);
  // Both have failed and neither has a date of earlier success, whereas "once" has failed with
  // one.
  expect(hasUsableSource(summaries)).toBe(false);
  expect(hasUsableSource(aiAgentSourceSummaries(["once"]))).toBe(true);
});

test("every canned response gets its tags, or none", () => {
  // The numeric id 12 has to match the string "12". Of two configs for one id the first wins, and
  // 13, which has none, gets an empty one.
  const configs = [
    { canned_id: "12", tags: ["first"] },
    { canned_id: "12", tags: ["second"] },
  ];
  expect(attachAutotags([{ id: 12 }, { id: 13 }], configs).map(({ autotags }) => autotags)).toEqual([
    { canned_id: "12", tags: ["first"] },
    { canned_id: "13", tags: [] },
  ]);
});
