/*
 * Checks what happens to chats, skills and campaigns when a team, a teammate or an AI agent goes
 * away, and how availability follows logins and working hours. The tests share openOffice, which
 * starts a sandbox and connects the main agent's socket. They set up a chat or a skill, take
 * somebody or something away through the API, and then read the outcome through a socket or a
 * further call. Since chats move to whoever is available, the order of logins and status changes
 * is part of each scenario.
 */
import { expect, test } from "vitest";
import type { Chat } from "@/services/agent-chat/chat.types";
import { ChatActionKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { idFrom } from "../../core/ids";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { TeamId } from "../help-desk/sample-tickets/ids";
import { Agent, DOMAIN, Team } from "./sample";

async function openOffice() {
  const sandbox = await startSandbox();
  const nora = await openSocket(sandbox);
  const token = await sandbox.signIn();
  const act = (action: string, body: unknown) =>
    sandbox.call(`/services/quintaro/v3.5/configuration/action/${action}`, body, { token });
  const getChat = async (id: string, socket = nora) => {
    const response = await socket.ask("get_chat", { chat_id: id });
    // Turns an error answer into a rejection whose message is the error type, which lets a test
    // expect "authorization".
    if ("error" in response && response.error) throw new Error(response.error.type);
    return response.payload as Chat;
  };
  // Users who have left stay in the list with present false, and somebody may take part without
  // being visible to all, so both are checked. The result is undefined when nobody is assigned.
  const getAssignee = async (id: string) =>
    (await getChat(id)).users.find(
      ({ type, present, visibility }) => type === "agent" && present && visibility === "all",
    )?.id;
  return { sandbox, nora, act, getChat, getAssignee };
}

test("a deleted team leaves its chats and campaigns to the general team", async () => {
  const { sandbox, nora, act, getChat } = await openOffice();
  const liam = await openSocket(sandbox, `liam@${DOMAIN}`);
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello", assign: "queue" });
  await nora.ask("transfer_chat", { id: chat.chat_id, target: { type: "group", ids: [Team.PlantCare] } });
  // Liam can't read the chat while it belongs to the plant care team. This makes the successful
  // read after the deletion proof that the access has changed.
  await expect(getChat(chat.chat_id, liam)).rejects.toThrow("authorization");

  await act("delete_group", { id: Team.PlantCare });
  // The chat and its thread each keep their own access, and both have to move to team 0.
  expect(await getChat(chat.chat_id, liam)).toMatchObject({
    access: { group_ids: [0] },
    thread: { access: { group_ids: [0] } },
  });
  await liam.waitFor(({ action }) => action === "chat_access_updated");
  const { body } = await act("list_greetings", { limit: 100 });
  expect(body.greetings.some(({ group }: { group: number }) => group === Team.PlantCare)).toBe(false);
  // The new id has to lie above the deleted one, which shows that the id was not given out again.
  expect((await act("create_group", { name: "Events" })).body.id).toBeGreaterThan(Team.PlantCare);
});

test("skills go on without a team or teammate that they name, but not without their owner", async () => {
  const { sandbox, act } = await openOffice();
  const token = await sandbox.signIn();
  const skills = "/services/ruxo/workflow_platform/workflows";
  const read = async (id: string) =>
    (await sandbox.call(skills.replace("/workflows", `/v1.0/workflows/${id}`), null, { method: "GET", token })).body;
  const ownSkill = idFrom("skill Gift wrapping");
  // Tom's account id is taken from the creator of an existing skill. Deleting that account below
  // thus hits two skills: this one as its owner, and the new one as a teammate it names.
  const [nora, tom] = [idFrom(`account ${Agent.Nora}`), (await read(ownSkill)).created_by];
  // One step for each kind of reference: a chat team, a ticket team together with an assignee, and
  // a list of followers.
  const definition = {
    tasks: toSkillTasks(
      [ChatActionKey.TransferChat, { target: { team_id: Team.PlantCare } }],
      [FernholtActionKey.SetAssignment, { assignment: { team: { ID: TeamId.Wholesale }, agent: { ID: tom } } }],
      [FernholtActionKey.AddFollowers, { followers: [tom, nora] }],
    ),
  };
  const skill = { name: "Hand over", trigger: TICKET_SKILL_TRIGGER, source: { type: "builder" }, definition };
  const { body: created } = await sandbox.call(skills, skill, { token });

  await act("delete_group", { id: Team.PlantCare });
  await sandbox.call(`/services/fernholt/v1/teams/${TeamId.Wholesale}`, {}, { method: "DELETE", token });
  await sandbox.call(`/services/accounts/accounts/${tom}`, {}, { method: "DELETE", token });
  const { tasks } = (await read(created.id)).definition;
  // Teams are replaced by the general team of their own product, the assignee becomes null, and
  // the deleted follower drops out while Nora stays.
  expect(tasks.map(({ inputParameters }: (typeof definition.tasks)[0]) => inputParameters?.params)).toEqual([
    { target: { team_id: Team.General } },
    { assignment: { team: { ID: TeamId.General }, agent: null } },
    { followers: [nora] },
  ]);
  // A skill whose owner is gone isn't rewritten but carries a reason for being inactive.
  expect(await read(ownSkill)).toMatchObject({ inactivity_reason: "owner_removed" });
});

// Each row holds the words for the title, then the API, the action and the name of the id field,
// since logout_agent expects agent_id where the others expect id.
test.each([
  ["is deleted", "configuration", "delete_agent", "id"],
  ["is suspended", "configuration", "suspend_agent", "id"],
  ["is signed out by an admin", "agent", "logout_agent", "agent_id"],
])("the customers of a teammate who %s go to somebody else", async (_, api, action, field) => {
  const { sandbox, nora, getAssignee, getChat } = await openOffice();
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  await nora.ask("transfer_chat", { id: chat.chat_id, target: { type: "agent", ids: [Agent.Tom] } });
  // Makes sure that the transfer worked, or the check for Nora below could pass without any
  // handover.
  expect(await getAssignee(chat.chat_id)).toBe(Agent.Tom);
  const leave = async (agentId: string) =>
    sandbox.call(
      `/services/quintaro/v3.5/${api}/action/${action}`,
      { [field]: agentId },
      { token: await sandbox.signIn() },
    );

  expect((await leave(Agent.Tom)).status).toBe(200);
  expect(await getAssignee(chat.chat_id)).toBe(Agent.Nora);
  // The last event of the thread records the handover with both names, so the change is visible in
  // the conversation.
  expect((await getChat(chat.chat_id)).thread?.events?.at(-1)).toMatchObject({
    text_vars: { agent_removed: "Tom Becker", agent_added: "Nora Lindqvist" },
  });

  await nora.ask("transfer_chat", { id: chat.chat_id, target: { type: "agent", ids: [Agent.Aisha] } });
  // With Nora not accepting chats, nobody is left to take over from Aisha. The chat then has no
  // assignee and gets a position in the queue.
  await nora.ask("set_routing_status", { status: "not_accepting_chats" });
  await leave(Agent.Aisha);
  expect(await getAssignee(chat.chat_id)).toBeUndefined();
  expect((await getChat(chat.chat_id)).thread?.queue).toMatchObject({ position: expect.any(Number) });
});

test.each(["suspend_agent", "delete_agent"])("%s tells the teammate before it disconnects them", async (action) => {
  const { sandbox, act } = await openOffice();
  const tom = await openSocket(sandbox, Agent.Tom);
  await act(action, { id: Agent.Tom });
  // Waiting for the socket to close makes the list of messages complete. The last one must be the
  // push about Tom, so nothing else may slip in between it and the disconnection.
  await tom.closed;
  expect(tom.messages.at(-1)).toMatchObject({ type: "push", payload: { id: Agent.Tom } });
});

test("who signs out keeps their chats until a customer writes", async () => {
  const { sandbox, nora, getAssignee } = await openOffice();
  const tom = await openSocket(sandbox, Agent.Tom);
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  await nora.ask("transfer_chat", { id: chat.chat_id, target: { type: "agent", ids: [Agent.Tom] } });
  // Tom signs out himself here, and the chat stays with him. That differs from the sign-out by an
  // admin above, which moves the chats at once.
  await tom.ask("logout");
  expect(await getAssignee(chat.chat_id)).toBe(Agent.Tom);
  // The customer's message is what triggers the handover to Nora, not the logout.
  await sandbox.control.write(chat.chat_id, "Anybody there?");
  expect(await getAssignee(chat.chat_id)).toBe(Agent.Nora);
});

test("working hours decide who accepts chats, at once and at the next login", async () => {
  const { sandbox, nora, act } = await openOffice();
  // Tom has to be online, because new working hours change the status of those who are here and
  // leave others offline.
  const tom = await openSocket(sandbox, Agent.Tom);
  const getStatus = async () => {
    const { payload } = await nora.ask("list_routing_statuses");
    const statuses = payload as { agent_id: string; status: string }[];
    return statuses.find(({ agent_id }) => agent_id === Agent.Tom)?.status;
  };
  // The hours cover each day from 00:00 to 24:00, and times are compared as text, so even "23:59"
  // counts as before the end. The result depends on enabled alone and not on when the test runs.
  const days = ["sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"];
  const setHours = (enabled: boolean) =>
    act("update_agent", {
      id: Agent.Tom,
      login_status: "work scheduler",
      work_scheduler: {
        timezone: "UTC",
        schedule: days.map((day) => ({ day, enabled, start: "00:00", end: "24:00" })),
      },
    });
  await setHours(false);
  expect(await getStatus()).toBe("not_accepting_chats");
  await setHours(true);
  expect(await getStatus()).toBe("accepting_chats");

  // This choice is meant for the next login. Tom is already online, so neither the update nor a
  // second connection changes his status.
  await act("update_agent", { id: Agent.Tom, login_status: "not accepting chats" });
  await openSocket(sandbox, Agent.Tom);
  expect(await getStatus()).toBe("accepting_chats");
  // Ending the sessions takes Tom offline, which makes the following connection a real login. That
  // one applies the choice made above.
  await sandbox.call("/services/accounts/sessions", null, { method: "DELETE", token: await sandbox.signIn(Agent.Tom) });
  await tom.waitFor(({ action }) => action === "agent_disconnected");
  expect(await getStatus()).toBe("offline");
  await openSocket(sandbox, Agent.Tom);
  expect(await getStatus()).toBe("not_accepting_chats");
});

test("an AI agent that is switched off finishes its chats, and a deleted one hands them over", async () => {
  const { sandbox, getAssignee } = await openOffice();
  const token = await sandbox.signIn();
  const call = (name: string, body: unknown) =>
    sandbox.call(`/services/ruxo/nlp-gateway/v3/agents/${name}`, body, { token });
  const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: "https://birchandbloom.example/" })).body;
  const ask = (text: string) =>
    sandbox.call(`/customer/events?as=${customer_id}`, { events: [{ type: "message", text }] });
  // Starts the chat while Fern is still switched on, so that there is a running conversation when
  // she is switched off.
  await ask("Can I return a plant?");
  const { body: agents } = await call("list", {});
  const fern = agents.find(({ name }: { name: string }) => name === "Fern");
  await call("update-status", { id: fern.id, enabled: false });
  const { body: session } = await ask("How long does delivery take?");
  const chatId = session.session.chat.id;
  // The answer arrives some time after the request returns, hence the polling. Two agent messages
  // mean that the question asked after the switch-off was answered too.
  await expect
    .poll(async () => (await sandbox.control.getChat(chatId)).messages.filter(({ from }) => from === "agent"), {
      timeout: 5000,
    })
    .toHaveLength(2);
  expect(await getAssignee(chatId)).toBe(Agent.Fern);
  // Deletion ends what switching off left running, and the chat passes to Nora.
  await call("delete", { id: fern.id });
  expect(await getAssignee(chatId)).toBe(Agent.Nora);
});

test("an unassigned chat that a teammate closes or archives leaves everybody's list", async () => {
  const { sandbox, nora } = await openOffice();
  const listUnassigned = async () => {
    // Active and inactive chats are both included, so a closed chat that was still pinned would
    // show up.
    const filters = { include_active: true, include_inactive: true, properties: { routing: { pinned: true } } };
    const { payload } = await nora.ask("list_chats", { filters, limit: 100 });
    return (payload as { chats_summary: { id: string }[] }).chats_summary.map(({ id }) => id);
  };
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello", assign: "none" });
  const before = await listUnassigned();
  expect(before).toContain(chat.chat_id);
  // Closing has to take the chat off the pinned list by itself, as nothing here unpins it.
  await nora.ask("deactivate_chat", { id: chat.chat_id });
  const closed = await listUnassigned();
  expect(closed).not.toContain(chat.chat_id);
  // The remaining chats are unpinned one at a time, and the list must then be empty.
  for (const id of closed) await nora.ask("update_chat_properties", { id, properties: { routing: { pinned: false } } });
  expect(await listUnassigned()).toEqual([]);
});
