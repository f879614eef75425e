/*
 * Runs the knowledge queries, mutations and hooks against mocked services and checks three things:
 * what the query cache holds, which requests went out and what the hooks return. The tests share
 * one query client that is emptied before each of them, so a test first fills the cache by hand or
 * by a fetch if it needs an earlier state. A mocked endpoint answers with a value, a function or a
 * `Refusal`, which makes the request fail.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderDataHook } from "@/testing/render-data-hook";
import { runMutation } from "@/testing/run-mutation";
import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import { cacheAiAgent } from "../ai-agents/agents/agents.patch";
import type { AiAgentRecord } from "../ai-agents/ai-agents.types";
import { addAgentSources } from "./assignment/agent-sources.update";
import {
  systemAgentSourcesQuery,
  systemAgentsOfSourceQuery,
  useUpdateSystemAgentSources,
} from "./assignment/system-agents";
import { useAddArticle, useUpdateArticle } from "./hub/articles";
import { hubSourcesQuery } from "./hub/hub-sources.list";
import { questionAnswerByQuestionIdQuery, questionAnswerQuery, useUpdateQuestionAnswer } from "./hub/question-answers";
import type { HubSource, KnowledgeSourceStatus, LearnedSource } from "./knowledge.types";
import { getKnowledgeSourceState } from "./knowledge-hub";
import { getGapPriority } from "./questions/knowledge-gaps";
import { skillsQuery } from "./skills.list";
import { structureQuery } from "./structure/source-structure.get";
import { useAiAgentSources } from "./use-ai-agent-sources";
import { useRenameSource } from "./use-rename-source";

mockToken();

const agent: AiAgentRecord = {
  id: "a1",
  name: "Fern",
  avatar: null,
  enabled: true,
  created_at: "",
  language_codes: [],
  teams: [0],
  skills: {},
  sources: ["s1", "s2"],
  website_uuid: null,
  platform_bot_id: "b1",
  type: "User",
};
/**
 * The id doubles as the name, and `learned_at` stays null unless a test wants a source that was
 * learned before.
 */
const learned = (id: string, status: KnowledgeSourceStatus, learned_at: string | null = null): LearnedSource => ({
  id,
  name: id,
  source_type: "URL",
  status,
  created_at: "",
  updated_at: "",
  learned_at,
  agent_skills: [],
});
const article: HubSource = {
  id: "h1",
  type: "ARTICLE",
  name: "Returns",
  status: "COMPLETED",
  synchronized_at: "2026-01-01",
  created_at: "",
  updated_at: "",
};

beforeEach(() => queryClient().clear());

// The date splits the failures: without one the source was never learned, with one an earlier
// version exists and only the update failed.
test.each([
  ["COMPLETED", "2026-01-01", undefined],
  ["FAILED", null, "failed-to-create"],
  ["FAILED", "2026-01-01", "failed-to-update"],
] as const)("a source that is %s and was learned at %s has the state %s", (status, learnedAt, state) => {
  expect(getKnowledgeSourceState(status, learnedAt)).toBe(state);
});

// Each limit is tried with the number on it and the number just below it.
test.each([
  [300, "high"],
  [299, "medium"],
  [200, "medium"],
  [199, "low"],
] as const)("a gap that %i customers met has %s priority", (frequency, priority) => {
  expect(getGapPriority(frequency)).toBe(priority);
});

test("a new article joins the cached list, but never makes a partial one", async () => {
  mockService({ "add-article": article, list: { sources: [article] } });
  await runMutation(useAddArticle, { data: { name: "Returns", content: "30 days" } });
  // A list with h1 alone would pass for the complete one, so without a cached list none may
  // appear.
  expect(hubSourcesQuery.read()).toBeUndefined();
  hubSourcesQuery.set(["h0"]);
  await runMutation(useAddArticle, { data: { name: "Returns", content: "30 days" } });
  expect(hubSourcesQuery.read()).toEqual(["h0", "h1"]);
});

test("sources that an agent gets follow those that it has, each once", async () => {
  cacheAiAgent(agent);
  // `get` is refused, so the expected list can't come from a fresh read: it has to be built from
  // the cached s1 and s2 and the added s2 and s3, with s2 counted once.
  mockService({ add: {}, get: new Refusal(500) });
  await addAgentSources({ id: "a1", sources: ["s2", "s3"] });
  expect(aiAgentQuery.read("a1")?.sources).toEqual(["s1", "s2", "s3"]);
});

test("the internal agents of a source change at once, and back when that fails", async () => {
  // Maps each internal agent to its sources. One query reads it as the sources in use, s1 and s2,
  // the other as the agents of a source, x and y for s1.
  const assignments = { x: [{ id: "s1" }, { id: "s2" }], y: [{ id: "s1" }] };
  const seen: unknown[] = [];
  mockService({
    "list-sources": assignments,
    "update-sources"() {
      // Reads the cache while the request is under way, the only moment at which the early change
      // shows before the refusal undoes it.
      seen.push(systemAgentSourcesQuery.read(), systemAgentsOfSourceQuery.read("s1"));
      return new Refusal(400);
    },
  });
  await systemAgentSourcesQuery.ensure();
  expect(systemAgentsOfSourceQuery.read("s1")).toEqual(["x", "y"]);
  await expect(runMutation(useUpdateSystemAgentSources, { data: { source_id: "s1", agents: [] } })).rejects.toThrow();
  // Taking s1 from both agents leaves s2, which x still has, and no agent for s1.
  expect(seen).toEqual([["s2"], []]);
  // Sorted, so that the check holds in whatever order the ids come back.
  expect(systemAgentSourcesQuery.read()?.toSorted()).toEqual(["s1", "s2"]);
  expect(systemAgentsOfSourceQuery.read("s1")).toEqual(["x", "y"]);

  // With an empty cache there is nothing to put back, and the failed change must not leave a list
  // that knows of s1 alone.
  queryClient().clear();
  await expect(
    runMutation(useUpdateSystemAgentSources, { data: { source_id: "s1", agents: ["x"] } }),
  ).rejects.toThrow();
  expect(systemAgentSourcesQuery.read()).toBeUndefined();
});

test("the pages of a website are read again once it has been learned again", async () => {
  const structure = { document_count: 1, categories: [] };
  const source = learned("s1", "COMPLETED", "2026-01-01");
  // `list` is a function, so that each fetch gets `source` as it is at that moment, with the date
  // that changes below.
  const requests = mockService({ list: () => [source], "get-structure": structure });
  const countReads = () => requests.filter(({ url }) => url.endsWith("get-structure")).length;
  await skillsQuery.fetch();
  await structureQuery.ensure("s1");
  // The same `learned_at` arrives again, so the cached structure stays and the next `ensure` sends
  // no request.
  await skillsQuery.fetch();
  await structureQuery.ensure("s1");
  expect(countReads()).toBe(1);
  // A later date means that the pages may differ, so the next fetch of the sources has to drop the
  // cached structure.
  source.learned_at = "2026-01-02";
  await skillsQuery.fetch();
  await structureQuery.ensure("s1");
  expect(countReads()).toBe(2);
});

test("an answer that moves to another question leaves the first one", async () => {
  const pair = { ...article, id: "q1", type: "QUESTION_ANSWER", answer: "Yes", question_id: "first" };
  questionAnswerQuery.set("q1", pair);
  // The way from a question to its answer has its own cache entry, so the update must clear
  // `first` as well as fill `second`.
  questionAnswerByQuestionIdQuery.set("first", "q1");
  mockService({ "update-question-answer": { ...pair, question_id: "second" } });
  await runMutation(useUpdateQuestionAnswer, { data: { source_id: "q1", question_id: "second" } });
  expect(["first", "second"].map(questionAnswerByQuestionIdQuery.read)).toEqual([undefined, "q1"]);
});

test("a colleague's text is replaced only once the user has been told", async () => {
  // The user opened "Before" and the service now has "Theirs", so saving "Mine" would overwrite a
  // text that the user hasn't seen.
  const requests = mockService({ "get-article": { id: "s1", content: "Theirs" }, "update-article": { id: "s1" } });
  const save = () =>
    runMutation(useUpdateArticle, { data: { id: "s1", content: "Mine" }, opened: { content: "Before" } });
  const countSaves = () => requests.filter(({ url }) => url.endsWith("update-article")).length;
  await expect(save()).rejects.toThrow("This has been changed");
  expect(countSaves()).toBe(0);
  // The same call passes now, because the error of the first attempt has told the user of the
  // other text.
  await save();
  expect(countSaves()).toBe(1);
});

test("sources are read every 15 seconds, as long as one of the agent's is being learned", async () => {
  // Fakes the interval functions alone, so that the test can skip 15 seconds while timeouts stay
  // real.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  // `other` isn't among the agent's sources and stays pending to the end, yet it must not keep the
  // reads going.
  const [own, other] = [learned("s1", "PENDING"), learned("other", "PENDING")];
  const requests = mockService({
    get: { ...agent, sources: ["s1", "gone"] },
    // Two services are asked for a `list`, so the URL of the latest request tells them apart: the
    // one under `v3/sources/` has no sources, the other has both.
    list: (body: object) => (requests.at(-1)?.url.includes("v3/sources/") ? { sources: [] } : body && [own, other]),
  });
  const { result } = await renderDataHook(() => useAiAgentSources({ agentId: "a1", withRefetch: true }));
  // `gone` is in no list but still counts as attached, which makes two.
  await vi.waitFor(() => expect(result.current).toMatchObject({ isAnySourceLearning: true, attachedSourceCount: 2 }));
  own.status = "COMPLETED";
  vi.advanceTimersByTime(15_000);
  await vi.waitFor(() =>
    expect(result.current).toMatchObject({ hasAtLeastOneCompletedSource: true, isFetching: false }),
  );
  // A minute has room for four more reads at 15 seconds each; none may come, since s1 is complete.
  const count = requests.length;
  vi.advanceTimersByTime(60_000);
  expect(requests).toHaveLength(count);
  vi.useRealTimers();
});

/**
 * Picks the new names out of the rename requests and passes over those that only read the list.
 */
const getNames = (requests: { url: string; body?: unknown }[]) =>
  requests.filter(({ url }) => url.endsWith("update")).map(({ body }) => (body as { name: string }).name);

// Spaces at the ends are cut before the name is judged: " Shop " equals the present name, " " is
// empty, and 120 characters between two spaces just fit, while 121 are too many.
test.each([
  [" Shop ", []],
  [" ", []],
  ["x".repeat(121), []],
  [` ${"x".repeat(120)} `, ["x".repeat(120)]],
])("renaming a source to %j sends %j, and else keeps the old name", async (name, sent) => {
  const requests = mockService({ update: {}, list: [{ ...learned("s1", "COMPLETED"), name: "Shop" }] });
  const { result } = await renderDataHook(() => useRenameSource({ id: "s1", name: "Shop" }));
  await expect(result.current.handleSaveName(name)).resolves.toBe(sent.length > 0);
  expect(getNames(requests)).toEqual(sent);
});

test("a source that a colleague has renamed gets another name only once the user knows of it", async () => {
  // The service already has "Their shop", while the hook below still starts from "Shop".
  const requests = mockService({ update: {}, list: [{ ...learned("s1", "COMPLETED"), name: "Their shop" }] });
  const { result } = await renderDataHook(() => useRenameSource({ id: "s1", name: "Shop" }));
  await expect(result.current.handleSaveName("My shop")).resolves.toBe(false);
  await expect(result.current.handleSaveName("My shop", "Shop")).resolves.toBe(true);
  // Two calls but one name: the first stopped before it sent anything.
  expect(getNames(requests)).toEqual(["My shop"]);
});
