/*
 * Runs the mutation hooks against a mocked service and checks what they leave in the query cache.
 * The mocks are keyed by the last part of the request's path, and the requests they record show
 * which calls went out and in what order. Most tests start from the same agent, fern, and vary a
 * field of it in the response. The query client is shared, so it is emptied before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderDataHook } from "@/testing/render-data-hook";
import { runMutation } from "@/testing/run-mutation";
import { useAddWebsiteSource } from "../../knowledge/skills.add-url";
import { skillsKeys } from "../../knowledge/skills.keys";
import type { AiAgentRecord } from "../ai-agents.types";
import { internalAgentsQuery } from "../internal-agents/internal-agents.list";
import { useCreateAiAgentMutation } from "./agents.create";
import { aiAgentQuery, aiAgentSkillQuery } from "./agents.get";
import { aiAgentsQuery } from "./agents.list";
import { cacheAiAgent, usePatchAiAgent } from "./agents.patch";
import { useUpdateAiAgentStatus } from "./agents.update-status";

mockToken();

const fern: AiAgentRecord = {
  id: "a1",
  name: "Fern",
  avatar: null,
  enabled: false,
  created_at: "",
  language_codes: [],
  teams: [0],
  skills: { "welcome-message": { slug: "welcome-message", enabled: false } },
  sources: [],
  website_uuid: null,
  platform_bot_id: "b1",
  type: "User",
};

beforeEach(() => queryClient().clear());

test("a changed agent is cached with its skills, read again first when its languages change", async () => {
  // The patch response has the skill on while "get" still has it off, so the cached value tells
  // which of the two was written last.
  const changed = { ...fern, skills: { "welcome-message": { slug: "welcome-message", enabled: true } } };
  const requests = mockService({ patch: changed, get: fern });
  await runMutation(usePatchAiAgent, { data: { id: "a1", name: "Fern" } });
  expect(aiAgentQuery.read("a1")?.skills).toEqual(["welcome-message"]);
  expect(aiAgentSkillQuery.read({ agentId: "a1", slug: "welcome-message" })?.enabled).toBe(true);
  // Even an empty list of languages counts as a change, because an array is truthy.
  await runMutation(usePatchAiAgent, { data: { id: "a1", language_codes: [] } });
  // The rename sends one patch; the language change sends a patch and then a get.
  expect(requests.map(({ url }) => url.split("/").at(-1))).toEqual(["patch", "patch", "get"]);
  // The get has cached the skill as off, so it is on again only because the patch response is
  // cached after it.
  expect(aiAgentSkillQuery.read({ agentId: "a1", slug: "welcome-message" })?.enabled).toBe(true);
});

test("quick changes go out one after another, so the last one stays", async () => {
  // Each patch stays pending until its entry here is called, which lets the test decide when the
  // service answers.
  const responses: (() => void)[] = [];
  const requests = mockService({
    patch: ({ name }: { name: string }) => new Promise((resolve) => responses.push(() => resolve({ ...fern, name }))),
  });
  const { result } = await renderDataHook(usePatchAiAgent);
  const first = result.current.mutateAsync({ data: { id: "a1", name: "Moss" } });
  const second = result.current.mutateAsync({ data: { id: "a1", name: "Ivy" } });
  await expect.poll(() => responses.length).toBe(1);
  // The second change is already requested by the hook's user but must not reach the service
  // before the first has settled.
  expect(requests).toHaveLength(1);
  responses[0]?.();
  await first;
  await expect.poll(() => responses.length).toBe(2);
  responses[1]?.();
  await second;
  expect(aiAgentQuery.read("a1")?.name).toBe("Ivy");
});

test("a new agent joins the cached list, and a failing cache doesn't fail its creation", async () => {
  mockService({ create: fern, list: [] });
  await runMutation(useCreateAiAgentMutation, { data: { name: "Fern" } });
  // Without a cached list, adding an id must not start one, or a list of one agent would pass for
  // the complete list.
  expect(aiAgentsQuery.read()).toBeUndefined();
  aiAgentsQuery.set(["a0"]);
  await runMutation(useCreateAiAgentMutation, { data: { name: "Fern" } });
  // The service returns a1 both times, and the list must hold it once.
  await runMutation(useCreateAiAgentMutation, { data: { name: "Fern" } });
  expect(aiAgentsQuery.read()).toEqual(["a0", "a1"]);

  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  // Null skills make Object.keys throw in splitAiAgent, so caching fails after the service has
  // created the agent. The mutation must still succeed, log once and mark the list as stale.
  mockService({ create: { ...fern, skills: null }, list: [] });
  await runMutation(useCreateAiAgentMutation, { data: { name: "Fern" } });
  expect(log).toHaveBeenCalledOnce();
  expect(queryClient().getQueryState(aiAgentsQuery.key)?.isInvalidated).toBe(true);
});

test("enabling an agent updates its cached record, and caches nothing for an uncached one", async () => {
  mockService({ "update-status": { enabled: true } });
  await runMutation(useUpdateAiAgentStatus, { data: { id: "a1", enabled: true } });
  // The update has no record to change, and a record made of the flag alone would lack the other
  // fields.
  expect(aiAgentQuery.read("a1")).toBeUndefined();
  cacheAiAgent(fern);
  await runMutation(useUpdateAiAgentStatus, { data: { id: "a1", enabled: true } });
  expect(aiAgentQuery.read("a1")?.enabled).toBe(true);
});

test("after a new website the lists of sources and of internal agents are read again", async () => {
  // Invalidation can only be seen on entries that exist, so the two lists and one single source
  // are cached beforehand.
  queryClient().setQueryData(skillsKeys.list, []);
  queryClient().setQueryData(skillsKeys.getSkill("s1"), {});
  internalAgentsQuery.set(undefined, []);
  mockService({ "add-url": { id: "s2" } });
  await runMutation(useAddWebsiteSource, {
    data: {
      url: "https://shop.example",
      max_depth: 0,
      agent_ids: [],
      start_learning: true,
      manual_skill_assignment: true,
      sync_interval_days: 30,
    },
  });
  const isStale = (key: readonly unknown[]) => queryClient().getQueryState(key)?.isInvalidated;
  // The lists become stale, but the cached source s1 doesn't, since adding s2 leaves it unchanged.
  expect([skillsKeys.list, internalAgentsQuery.getKey(), skillsKeys.getSkill("s1")].map(isStale)).toEqual([
    true,
    true,
    false,
  ]);
});
