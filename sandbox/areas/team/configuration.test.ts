/*
 * Checks the configuration API from the outside, through a running sandbox: team membership, admin
 * rights, batches, customer bans and canned responses. Each test begins with openSettings, which
 * starts a sandbox for it, and then uses act to send actions as the main agent or as a named
 * teammate. Results are read back with further calls or awaited on a socket.
 */
import { expect, test } from "vitest";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent } from "./sample";

async function openSettings() {
  const sandbox = await startSandbox();
  const tokens = new Map<string | undefined, string>();
  /** Carries an action out for the main agent or for the named teammate. */
  const act = async (action: string, body: unknown = {}, email?: string) => {
    // Each person signs in once per sandbox, and later actions reuse the token. The key undefined
    // stands for the main agent.
    const token = tokens.get(email) ?? (await sandbox.signIn(email));
    tokens.set(email, token);
    return sandbox.call(`/services/quintaro/v3.5/configuration/action/${action}`, body, { token });
  };
  return { sandbox, act };
}

const AISHA = "aisha@birchandbloom.example";

test("keeps teams and their members' own lists the same", async () => {
  const { sandbox, act } = await openSettings();
  const socket = await openSocket(sandbox);
  const getTeamIds = async () => {
    const { body } = await act("get_agent", { id: AISHA });
    return (body as ConfigurationAgent).groups?.map(({ id }) => id);
  };
  // The team mixes a human agent with a bot, so creating it has to push bot_updated besides
  // group_created.
  const agent_priorities = { [AISHA]: "normal", [Agent.Fern]: "first" };
  const { body: team } = await act("create_group", { name: "Events", agent_priorities });
  expect(await getTeamIds()).toEqual([1, team.id]);
  await socket.waitFor(({ action }) => action === "group_created");
  await socket.waitFor(({ action }) => action === "bot_updated");

  // This list replaces her teams: she leaves team 1, and the new team is the one she has left.
  // Deleting it below therefore leaves her with none.
  await act("update_agent", { id: AISHA, groups: [{ id: team.id, priority: "last" }] });
  // The change went in through the agent and is read through the team. Her priority turns from
  // normal to last, while Fern's entry stays first.
  expect((await act("get_group", { id: team.id })).body.agent_priorities).toEqual({
    ...agent_priorities,
    [AISHA]: "last",
  });
  // Whoever is left without a team joins the general one, or no customer would reach them.
  await act("delete_group", { id: team.id });
  expect(await getTeamIds()).toEqual([0]);
});

test("leaves teams and teammates to admins, and runs a batch's requests one by one", async () => {
  const { act } = await openSettings();
  const refused = { status: 403, body: { error: { type: "authorization" } } };
  expect(await act("create_group", { name: "Mine" }, AISHA)).toMatchObject(refused);
  // It is her own record, but the request contains a role, so the admin check refuses it. The next
  // request has no role and passes.
  expect(await act("update_agent", { id: AISHA, role: "owner" }, AISHA)).toMatchObject(refused);
  expect((await act("update_agent", { id: AISHA, job_title: "Boss" }, AISHA)).status).toBe(200);
  expect(await act("delete_agent", { id: "nora@birchandbloom.example" })).toMatchObject({
    body: { error: { type: "transfer_ownership" } },
  });

  // The first request is fine, the second names an unknown agent and the third has the unknown key
  // wings. Answers keep the order of the requests, and a failure doesn't stop the ones after it.
  const { body } = await act("batch_update_agents", {
    requests: [{ id: AISHA, max_chats_count: 3 }, { id: "nobody" }, { id: AISHA, wings: 2 }],
  });
  expect(body.responses).toEqual([
    {},
    { error: expect.objectContaining({ type: "not_found" }) },
    { error: expect.objectContaining({ type: "validation" }) },
  ]);
});

test("ends a banned customer's chat and lets them write again once the ban is lifted", async () => {
  const { sandbox, act } = await openSettings();
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Buy cheap watches" });
  const write = () => sandbox.call(`/sandbox/chats/${chat.chat_id}/messages`, { text: "Now!" });
  await act("ban_customer", { customer_id: chat.customer_id, days: 7 });
  expect((await sandbox.call(`/sandbox/chats/${chat.chat_id}`, null, { method: "GET" })).body.active).toBe(false);
  // The ban has to refuse the message itself, not just close the chat: the same message gets
  // through once the ban is lifted.
  expect((await write()).status).toBe(403);
  expect((await act("list_customer_bans")).body).toContainEqual(
    expect.objectContaining({ customer_id: chat.customer_id, thread_id: chat.thread_id }),
  );
  await act("unban_customer", { customer_id: chat.customer_id });
  expect((await write()).status).toBe(200);
});

test("refuses a member's ban once the organization forbids it", async () => {
  const { sandbox, act } = await openSettings();
  const ban = async (email?: string) => (await act("ban_customer", { ip: "203.0.113.7", days: 1 }, email)).status;
  expect(await ban(AISHA)).toBe(200);
  const setting = "/services/ruxo/organization-configuration/v1/store/ban-customers-by-members-forbidden";
  await sandbox.call(setting, { value: true }, { method: "PUT", token: await sandbox.signIn() });
  // The same request from AISHA passed before the setting changed, so the setting is what causes
  // the 403. The main agent may still ban.
  expect([await ban(AISHA), await ban()]).toEqual([403, 200]);
});

test("shows private canned responses to their author alone", async () => {
  const { act } = await openSettings();
  const { body: response } = await act("create_canned_response", { text: "Psst", is_private: true }, AISHA);
  const list = async (email?: string) => (await act("list_canned_responses", {}, email)).body;
  expect(await list(AISHA)).toContainEqual(response);
  expect(await list()).not.toContainEqual(response);
  // The main agent gets 404 rather than 403, as if the response didn't exist.
  expect((await act("delete_canned_response", { id: response.id })).status).toBe(404);
});

test("never gives a new canned response the id of a deleted one, which may still have tags", async () => {
  const { act } = await openSettings();
  const create = async () => (await act("create_canned_response", { text: "Hello" })).body.id;
  // Deleting the newest response is the telling case: an id counted up from the highest one left
  // would come round again.
  const deleted = await create();
  await act("delete_canned_response", { id: deleted });
  expect(await create()).not.toBe(deleted);
});
