import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { accountQuery } from "../../accounts/accounts.get";
import { BOT_FIELDS, botQuery } from "../agents/bots.get";
import { allBotsQuery, botsQuery } from "../agents/bots.list";
import { getUserGroupIds } from "./get-user-group-ids";
import { withGroup } from "./group-members";
import { groupQuery } from "./groups.get";
import { groupsQuery, readAllGroups } from "./groups.list";

mockToken();

beforeEach(() => queryClient().clear());

test("the signed-in agent's groups are found by lower-case e-mail address", async () => {
  expect(getUserGroupIds()).toEqual([]);
  mockService({
    list_groups: [
      { id: 0, name: "General", agent_priorities: { "me@shop.example": "normal" } },
      { id: 3, name: "Sales", agent_priorities: { "eve@shop.example": "first" } },
      { id: 4, name: "Returns", agent_priorities: { "Me@shop.example": "last" } },
      { id: 5, name: "Gone", agent_priorities: { "me@shop.example": "normal" } },
    ],
  });
  await groupsQuery.ensure();
  expect(getUserGroupIds()).toEqual([]);

  accountQuery.set("me", { account_id: "a1", email: "Me@shop.example", name: "Me", roles: [], properties: {} });
  groupQuery.remove("5");
  expect(getUserGroupIds()).toEqual(["0", "4"]);
  expect(readAllGroups().map((group) => group?.name)).toEqual(["General", "Sales", "Returns", undefined]);
});

test("a group is asked for by number", async () => {
  const requests = mockService({ get_group: { id: 7, name: "Sales" } });
  await groupQuery.ensure("7");
  expect(requests[0]?.body).toEqual({ id: 7, fields: ["agent_priorities", "routing_status"] });
});

test("own bots and all bots are two lists over the same records", async () => {
  const own = { id: "b1", name: "Helper", owner_client_id: "x" };
  const requests = mockService({
    list_bots: ({ all }: { all: boolean }) => (all ? [own, { ...own, id: "b2" }] : [own]),
  });
  await Promise.all([botsQuery.ensure(), allBotsQuery.ensure()]);
  botsQuery.removeId("b1");
  expect(requests[0]?.body).toEqual({ all: false, fields: BOT_FIELDS });
  expect([botsQuery.read(), allBotsQuery.read()]).toEqual([[], ["b1", "b2"]]);
  expect(botQuery.read("b1")).toEqual(own);
});

test.each([
  [
    "is new in the group",
    "new",
    [
      { id: 1, priority: "last" },
      { id: 2, priority: "first" },
    ],
  ],
  [
    "has another priority now",
    "old",
    [
      { id: 1, priority: "last" },
      { id: 2, priority: "normal" },
    ],
  ],
  ["has left it", "gone", [{ id: 1, priority: "last" }]],
])("a member who %s lists its groups accordingly", (_, id, expected) => {
  const elsewhere = { id: 1, priority: "last" } as const;
  const groups = id === "new" ? [elsewhere] : [{ id: 2, priority: "supervisor" } as const, elsewhere];
  expect(withGroup({ id, groups }, 2, { new: "first", old: "normal" }).groups).toEqual(expected);
});

test("a member unaffected by a group change keeps its identity", () => {
  const agent = { id: "eve", groups: [] };
  expect(withGroup(agent, 2, { ann: "normal" })).toBe(agent);
});
