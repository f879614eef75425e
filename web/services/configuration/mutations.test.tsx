import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { runMutation } from "@/testing/run-mutation";
import { sampleThread } from "@/testing/sample-chats";
import { accountQuery } from "../accounts/accounts.get";
import { threadQuery } from "../agent-chat/threads/threads";
import { agentQuery } from "./agents/agents.get";
import { agentsKeys } from "./agents/agents.keys";
import { agentsQuery } from "./agents/agents.list";
import { useUpdateAgent } from "./agents/agents.update";
import { useBatchUpdateBots } from "./agents/bots.batch-update";
import { botQuery } from "./agents/bots.get";
import { botsKeys } from "./agents/bots.keys";
import { allBotsQuery } from "./agents/bots.list";
import { type ConfigurationAgent, NO_WORK_SCHEDULE } from "./configuration.types";
import { useCreateGroup } from "./groups/groups.create";
import { useDeleteGroup } from "./groups/groups.delete";
import { groupQuery } from "./groups/groups.get";
import { groupsKeys } from "./groups/groups.keys";
import { groupsQuery } from "./groups/groups.list";
import { useUpdateGroup } from "./groups/groups.update";
import { deleteChatTag } from "./tags.update";

mockToken();

const ANN = "ann@shop.example";
const ann: ConfigurationAgent = {
  id: ANN,
  account_id: "a1",
  name: "Ann",
  role: "normal",
  login_status: "accepting chats",
  groups: [{ id: 1, priority: "normal" }],
};

const isStale = (key: readonly unknown[]) => queryClient().getQueryState(key)?.isInvalidated;

beforeEach(() => {
  queryClient().clear();
  agentQuery.set(ANN, ann);
  agentsQuery.set([ANN]);
  allBotsQuery.set([]);
});

test("a teammate's new role reaches the account, where inviters stay inviters", async () => {
  const role = (product: "Quintaro" | "Fernholt", name: "normal" | "inviter" | "administrator") =>
    ({ product, role: name, type: "", organization_id: "o1" }) as const;
  const account = { account_id: "a1", email: ANN, name: "Ann", properties: {} };
  const roles = [role("Quintaro", "normal"), role("Quintaro", "inviter"), role("Fernholt", "normal")];
  accountQuery.set("a1", { ...account, roles });
  accountQuery.set("me", { ...account, roles });
  mockService({ update_agent: {} });

  await runMutation(useUpdateAgent, { data: { id: ANN, role: "administrator", job_title: "Lead" }, accountId: "a1" });
  expect(accountQuery.read("me")?.roles).toEqual([role("Quintaro", "administrator"), ...roles.slice(1)]);
  expect(agentQuery.read(ANN)).toEqual({ ...ann, role: "administrator", job_title: "Lead" });
});

test("a new schedule is read back from the service", async () => {
  mockService({ update_agent: {}, get_agent: ann });
  const work_scheduler = { timezone: "Europe/Warsaw", schedule: [] };
  await runMutation(useUpdateAgent, { data: { id: ANN, job_title: "Lead", work_scheduler }, accountId: "a1" });
  expect(agentQuery.read(ANN)).toEqual(ann);
  expect(isStale(agentsKeys.get(ANN))).toBe(true);
});

test("somebody's first working hours are sent with the time zone that they don't have", async () => {
  const requests = mockService({ update_agent: {}, get_agent: ann });
  const schedule = [{ day: "monday", enabled: true, start: "09:00", end: "17:00" } as const];
  const opened = { work_scheduler: NO_WORK_SCHEDULE };
  const data = { id: ANN, work_scheduler: { timezone: "", schedule } };
  await runMutation(useUpdateAgent, { data, opened, accountId: "a1" });
  expect(requests.find(({ url }) => url.endsWith("update_agent"))?.body).toEqual(data);
});

test("a new group joins the list, and its members list it", async () => {
  const group = { id: 9, name: "Returns", agent_priorities: { [ANN]: "first" } } as const;
  const requests = mockService({ create_group: { id: 9 }, get_group: group, list_groups: [] });
  await groupsQuery.ensure();
  await runMutation(useCreateGroup, { name: "Returns", agent_priorities: { [ANN]: "first" } });

  expect(requests.find(({ url }) => url.endsWith("create_group"))?.url).toContain("/v3.6/configuration/action/");
  expect(groupsQuery.read()).toEqual(["9"]);
  expect(groupQuery.read("9")).toEqual(group);
  expect(agentQuery.read(ANN)?.groups).toEqual([...(ann.groups ?? []), { id: 9, priority: "first" }]);
});

test("a changed group is read again, a deleted one leaves the caches", async () => {
  mockService({ update_group: {}, delete_group: {}, get_group: { id: 1, name: "Sales", agent_priorities: {} } });
  groupsQuery.set(["1", "2"]);
  groupQuery.set("1", { id: 1, name: "Sales" });
  await runMutation(useUpdateGroup, { id: 1, name: "Orders", agent_priorities: {} });
  expect(groupQuery.read("1")?.name).toBe("Sales");
  expect(isStale(groupsKeys.get("1"))).toBe(true);
  await vi.waitFor(() => expect(agentQuery.read(ANN)?.groups).toEqual([]));

  await runMutation(useDeleteGroup, { id: 1 });
  expect(groupsQuery.read()).toEqual(["2"]);
  expect(groupQuery.read("1")).toBeUndefined();
});

test("of several bots, those that were changed are read again with their groups", async () => {
  for (const id of ["b1", "b2"]) botQuery.set(id, { id, name: id, owner_client_id: "x" });
  for (const id of [1, 2]) groupQuery.set(String(id), { id, name: "Sales" });
  mockService({ batch_update_bots: { responses: [null, { error: { type: "not_found" } }] } });
  await runMutation(useBatchUpdateBots, {
    requests: [
      { id: "b1", groups: [{ id: 1, priority: "normal" }] },
      { id: "b2", groups: [{ id: 2, priority: "normal" }] },
    ],
  });
  const keys = [botsKeys.get("b1"), groupsKeys.get("1"), botsKeys.get("b2"), groupsKeys.get("2")];
  expect(keys.map(isStale)).toEqual([true, true, false, false]);
});

test("a deleted chat tag leaves the chats that were opened before", async () => {
  const ref = { chatId: "c1", threadId: "t1" };
  threadQuery.set(ref, sampleThread("t1", { tags: ["gift"] }));
  mockService({ delete_tag: {}, get_chat: { id: "c1", users: [], thread: sampleThread("t1", { tags: [] }) } });
  await deleteChatTag({ name: "gift", group_ids: [], author_id: ANN, created_at: "" });
  await expect(threadQuery.ensure(ref)).resolves.toMatchObject({ tags: [] });
});
