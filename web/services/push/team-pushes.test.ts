/*
 * Sends team pushes through dispatchRtmPush and checks the caches that they change: agents,
 * groups, bots, accounts, routing statuses and AI agents. Before each test, the query cache is
 * emptied and filled with two agents and one group, and the service is mocked. A test then awaits
 * push and reads the queries. The records refer to each other, so several checks look at both
 * sides of a link, such as a group's agent_priorities and an agent's groups.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { sampleSummary } from "@/testing/sample-chats";
import { accountQuery } from "../accounts/accounts.get";
import { ME as MY_ACCOUNT } from "../accounts/accounts.instance";
import type { Account } from "../accounts/accounts.types";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { getRoutingStatus, routingStatusesQuery } from "../agent-chat/routing-status/routing-status";
import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import { aiAgentsQuery } from "../ai-agents/agents/agents.list";
import type { AiAgent } from "../ai-agents/ai-agents.types";
import { agentQuery } from "../configuration/agents/agents.get";
import { agentsQuery } from "../configuration/agents/agents.list";
import { botQuery } from "../configuration/agents/bots.get";
import { allBotsQuery, botsQuery } from "../configuration/agents/bots.list";
import type { BotAgent, ConfigurationAgent } from "../configuration/configuration.types";
import { groupQuery } from "../configuration/groups/groups.get";
import { groupsQuery } from "../configuration/groups/groups.list";
import { dispatchRtmPush } from "./dispatch-rtm-push";
import type { RtmPushes } from "./push.types";

const EVE = "eve@shop.example";
const BOB = "bob@shop.example";

// Replaces the socket client, so that no test here opens a connection through it.
vi.mock(import("../realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: vi.fn() }));

/**
 * Handlers may be asynchronous, and dispatchRtmPush isn't awaited. The timeout puts the assertions
 * behind the promise callbacks that are already queued, since those run before the next timer.
 */
async function push<Name extends keyof RtmPushes>(action: Name, payload: RtmPushes[Name]): Promise<void> {
  dispatchRtmPush({ type: "push", action, payload });
  await new Promise((resolve) => setTimeout(resolve));
}

const agent = (id: string, change: Partial<ConfigurationAgent> = {}): ConfigurationAgent => ({
  id,
  account_id: `account of ${id}`,
  name: id,
  role: "normal",
  login_status: "accepting chats",
  groups: [],
  ...change,
});

/**
 * Two roles belong to Quintaro, one of them an inviter, and two to other products. This lets the
 * tests check that a change reaches just the entries it is meant for.
 */
const account = (email: string): Account => ({
  account_id: `account of ${email}`,
  email,
  name: email,
  roles: [
    { product: "Quintaro", role: "normal", type: "normal", organization_id: "o1" },
    { product: "Quintaro", role: "inviter", type: "normal", organization_id: "o1" },
    { product: "Fernholt", role: "normal", type: "normal", organization_id: "o1" },
    { product: "Accounts", role: "member", type: "normal", organization_id: "o1" },
  ],
  properties: {},
});

let requests: ReturnType<typeof mockService>;

beforeEach(() => {
  queryClient().clear();
  requests = mockService({});
  agentsQuery.set([EVE, BOB]);
  // Eve is also in group 2, which has no cached record of its own. Her entry for it must survive
  // changes to group 1.
  agentQuery.set(
    EVE,
    agent(EVE, {
      groups: [
        { id: 1, priority: "normal" },
        { id: 2, priority: "last" },
      ],
    }),
  );
  agentQuery.set(BOB, agent(BOB, { groups: [{ id: 1, priority: "normal" }] }));
  groupsQuery.set(["1"]);
  groupQuery.set("1", { id: 1, name: "Sales", agent_priorities: { [EVE]: "normal", [BOB]: "normal" } });
  botsQuery.set([]);
  allBotsQuery.set([]);
  // Bob is the signed-in agent unless a test replaces this record.
  accountQuery.set(MY_ACCOUNT, account(BOB));
});

test("a new role updates the cached account, and a login status is normalized", async () => {
  // The push spells the status with underscores, the cached record with spaces.
  await push("agent_updated", { id: EVE, role: "administrator", login_status: "not_accepting_chats" });
  expect(agentQuery.read(EVE)).toMatchObject({ role: "administrator", login_status: "not accepting chats" });
  expect(requests).toEqual([]);

  const accountId = `account of ${EVE}`;
  accountQuery.set(accountId, account(EVE));
  await push("agent_updated", { id: EVE, role: "owner", name: "Eve" });
  expect(accountQuery.read(accountId)).toMatchObject({ name: "Eve" });
  // Only the first role becomes "owner". The inviter role of the same product and the roles in
  // other products stay as they were.
  expect(accountQuery.read(accountId)?.roles.map(({ role }) => role)).toEqual(["owner", "inviter", "normal", "member"]);
});

test("teammates are added, suspended and removed", async () => {
  const groups = [{ id: 1, priority: "normal" as const }];
  await push("agent_created", { agent: agent("new@shop.example", { awaiting_approval: true, groups }) });
  expect(agentsQuery.read()).toContain("new@shop.example");
  expect(groupQuery.read("1")?.agent_priorities).toHaveProperty(["new@shop.example"], "normal");
  // An empty list of groups takes the agent out of the group's priorities, which are then back to
  // the two members from the setup.
  await push("agent_updated", { id: "new@shop.example", groups: [] });
  expect(groupQuery.read("1")?.agent_priorities).toEqual({ [EVE]: "normal", [BOB]: "normal" });
  await push("agent_approved", { id: "new@shop.example" });
  expect(agentQuery.read("new@shop.example")?.awaiting_approval).toBe(false);

  accountQuery.set(`account of ${EVE}`, account(EVE));
  await push("agent_suspended", { id: EVE });
  expect(agentQuery.read(EVE)?.suspended).toBe(true);
  expect(accountQuery.read(`account of ${EVE}`)?.properties.quintaro?.suspended).toBe(true);
  // The status comes under a capitalized id. It must still be gone for EVE once the agent is
  // deleted.
  await push("routing_status_set", { agent_id: "Eve@shop.example", status: "accepting_chats" });
  await push("agent_deleted", { id: EVE });
  expect(getRoutingStatus(EVE)).toBeUndefined();
  expect(agentsQuery.read()).toEqual([BOB, "new@shop.example"]);
  expect(groupQuery.read("1")?.agent_priorities).toEqual({ [BOB]: "normal" });
  // Deleting the agent drops both Quintaro roles, but the account itself stays with its roles in
  // other products.
  expect(accountQuery.read(`account of ${EVE}`)?.roles.map(({ product }) => product)).toEqual(["Fernholt", "Accounts"]);
});

test("a team's new members are synced with each member's list of teams", async () => {
  // The priorities in the push replace the old ones as a whole. Bob isn't among them, so he leaves
  // the group.
  await push("group_updated", { id: 1, agent_priorities: { [EVE]: "first" } });
  expect(groupQuery.read("1")).toMatchObject({ name: "Sales", agent_priorities: { [EVE]: "first" } });
  // Eve's entry for group 1 is taken out and added again at the end, which is why group 2 comes
  // first.
  expect(agentQuery.read(EVE)?.groups).toEqual([
    { id: 2, priority: "last" },
    { id: 1, priority: "first" },
  ]);
  expect(agentQuery.read(BOB)?.groups).toEqual([]);

  await push("groups_status_updated", { groups: [{ id: 1, routing_status: "away" }] });
  expect(groupQuery.read("1")?.routing_status).toBe("away");
  await push("group_created", { id: 3, name: "Support", agent_priorities: { [BOB]: "normal" } });
  await push("group_deleted", { id: 1 });
  // Pushes carry group ids as numbers, while the cached list holds them as strings.
  expect(groupsQuery.read()).toEqual(["3"]);
  expect(agentQuery.read(EVE)?.groups).toEqual([{ id: 2, priority: "last" }]);
  expect(agentQuery.read(BOB)?.groups).toEqual([{ id: 3, priority: "normal" }]);
});

test("an agent who joins a team gets all of its open chats, on whatever screen", async () => {
  // With Eve signed in, her new team changes the result of getUserGroupIds, upon which
  // followMembership refetches the chat lists.
  accountQuery.set(MY_ACCOUNT, account(EVE));
  mockService({
    // Serves two pages: the first has c1 and a next_page_id, the second c2 and none. Both chats
    // are listed only if the second page is requested too.
    list_chats: ({ page_id }) => ({
      chats_summary: [sampleSummary(page_id ? "c2" : "c1")],
      found_chats: 2,
      next_page_id: page_id ? undefined : "second",
    }),
  });
  await push("group_created", { id: 3, name: "Support", agent_priorities: { [EVE]: "normal" } });
  // The pages may arrive after push has returned, so the check is repeated until it passes.
  await vi.waitFor(() => expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c1", "c2"]));
});

test("bots and statuses follow their pushes", async () => {
  const bot: BotAgent = { id: "bot", name: "Robin", owner_client_id: "client" };
  await push("bot_created", { bot });
  await push("bot_updated", { id: "bot", name: "Robyn" });
  expect(botQuery.read("bot")?.name).toBe("Robyn");
  expect(allBotsQuery.read()).toEqual(["bot"]);
  await push("bot_deleted", { id: "bot" });
  expect(botsQuery.read()).toEqual([]);
  routingStatusesQuery.set([EVE]);
  await push("routing_status_set", { agent_id: "Eve@shop.example", status: "offline" });
  expect(getRoutingStatus(EVE)?.status).toBe("offline");
  await push("routing_status_set", { agent_id: "bot", status: "accepting_chats" });
  // A status for an id that isn't listed adds it, whereas the one for Eve found her entry despite
  // the capital letter and added no duplicate.
  expect(routingStatusesQuery.read()).toEqual([EVE, "bot"]);
});

test("a bot that is removed takes its AI agent along, and the inbox hears of it", async () => {
  const removed: string[] = [];
  const { NAVIGATE_TO_NEXT_AI_AGENT } = AppEvent.NAVIGATION;
  onTestFinished(eventBus().on(NAVIGATE_TO_NEXT_AI_AGENT, ({ platformBotId }) => void removed.push(platformBotId)));
  // Only "wren" has a cached record that links it to a bot. Removing "bot-1" therefore changes
  // nothing here, while removing "bot-2" takes "wren" off the list and emits one event.
  aiAgentsQuery.set(["robin", "wren"]);
  aiAgentQuery.set("wren", { id: "wren", platform_bot_id: "bot-2" } as AiAgent);
  await push("bot_deleted", { id: "bot-1" });
  await push("bot_deleted", { id: "bot-2" });
  expect([aiAgentsQuery.read(), removed]).toEqual([["robin"], ["bot-2"]]);
});

test("changes to the signed-in agent reach an account that is cached under its alias only", async () => {
  // Drops the records from the setup, so that Bob's account is cached under MY_ACCOUNT and not
  // under its own account_id. The pushes name Bob's id, yet they must change this record, and
  // without a request.
  queryClient().clear();
  const requests = mockService({});
  accountQuery.set(MY_ACCOUNT, account(BOB));
  await push("agent_updated", { id: BOB, name: "Bobby", role: "administrator" });
  await push("agent_suspended", { id: BOB });
  const me = accountQuery.read(MY_ACCOUNT);
  expect([me?.name, me?.roles[0]?.role, me?.properties.quintaro?.suspended]).toEqual(["Bobby", "administrator", true]);
  expect(requests).toEqual([]);
});
