/*
 * Exercises the messaging channels through HTTP, with a sandbox of its own for each test. Three
 * parties take part: `control` connects and breaks channels or lets a new customer write in,
 * `call` acts as a signed-in teammate, and `fetch` on the outside pages plays the customer who
 * writes again. The expectations compare what one party did with what another one gets to see.
 */
import { expect, test } from "vitest";
import { Teammate } from "../../testing/control-client";
import { startSandbox } from "../../testing/start-sandbox";
import { Team } from "../team/sample";
import { MAIN_NUMBER_ID } from "./whatsapp/whatsapp.state";

test.each(["whatsapp", "messenger", "instagram", "telegram", "twilio"])(
  "%s takes chats only while it is connected, for the team of its routing",
  async (channel) => {
    const { control, call, signIn } = await startSandbox();
    // Nothing is connected in a new workspace, so the message is refused as a conflict.
    await control.reset({ workspace: "new" });
    await expect(control.writeIn(channel, { text: "Hello" })).rejects.toThrow("409");

    await control.reset();
    await control.connectChannel(channel);
    const token = await signIn();
    const rules = await call(`/services/${channel}/routing-rules`, undefined, { method: "GET", token });
    await call(`/services/${channel}/routing-settings`, { default_group_id: Team.Orders }, { method: "PUT", token });
    const { team_id } = await control.writeIn(channel, { text: "Hello" });
    // A routing rule outranks the default team, so the default set above is expected only for a
    // channel without rules.
    expect(team_id).toBe(rules.body[0]?.group_id ?? Team.Orders);
  },
);

test("only an admin disconnects a number, whose routing rule waits for it to be connected again", async () => {
  const { call, control, signIn } = await startSandbox();
  const path = `/services/whatsapp/phone-numbers/${MAIN_NUMBER_ID}`;
  const disconnect = async (email?: string) => call(path, {}, { method: "DELETE", token: await signIn(email) });
  // The refused attempt has to leave the number connected, as the next message is written to it.
  expect((await disconnect(Teammate.Agent)).status).toBe(403);
  const { team_id } = await control.writeIn("whatsapp", { text: "Hello" });
  // Guards the last expectation: if the general team had taken this chat, getting the same team
  // again wouldn't show that the rule was kept.
  expect(team_id).not.toBe(Team.General);
  expect((await disconnect()).status).toBe(200);
  await control.connectChannel("whatsapp");
  expect(await control.writeIn("whatsapp", { text: "Hello again" })).toMatchObject({ team_id });
});

test("the rules choose the team of a known customer's next chat", async () => {
  const { origin, call, control, signIn } = await startSandbox();
  const token = await signIn();
  const { chat_id } = await control.writeIn("whatsapp", { text: "Hello" });
  const act = (action: string, body: object) => call(`/services/quintaro/v3.6/agent/action/${action}`, body, { token });
  const path = "/services/whatsapp/routing-rules";
  const [rule] = (await call(path, {}, { method: "GET", token })).body;
  // Sends a changed copy, so `rule.group_id` still holds the former team for the comparison below.
  await call(`${path}/${rule.id}`, { ...rule, group_id: Team.Orders }, { method: "PUT", token });
  const say = async (text: string) => {
    await fetch(`${origin}/outside/messages/chats/${chat_id}`, { method: "POST", body: new URLSearchParams({ text }) });
    return (await act("get_chat", { chat_id })).body.access.group_ids;
  };
  // The chat is still active, so it stays with the team it began with, although the rule already
  // names another one.
  expect(await say("Is anybody there?")).toEqual([rule.group_id]);
  // Once the chat is deactivated, the customer's next message is routed again, now by the changed
  // rule.
  await act("deactivate_chat", { id: chat_id, ignore_requester_presence: true });
  expect(await say("Me again")).toEqual([Team.Orders]);
});

test("Instagram's consent returns only to the application, and only once", async () => {
  const { origin, call, signIn } = await startSandbox();
  const token = await signIn();
  const connect = (redirect_uri: string) => call("/services/instagram/connect", { redirect_uri }, { token });
  expect((await connect("https://elsewhere.example/")).status).toBe(422);
  // Keeps only the path and query of the consent page, to request it from this sandbox's own
  // origin.
  const { pathname, search } = new URL((await connect(`${origin}/app/settings/instagram`)).body.url);
  // Redirects aren't followed, so that the `Location` header can be read.
  const deny = () =>
    fetch(origin + pathname + search, {
      method: "POST",
      body: new URLSearchParams({ decision: "deny" }),
      redirect: "manual",
    });
  expect((await deny()).headers.get("Location")).toBe(`${origin}/app/settings/instagram?ig_result=denied`);
  // The first decision used up the request, so the same form is no longer found.
  expect((await deny()).status).toBe(404);
});

test("a customer of a channel has a number, sees files and line breaks, and reaches nobody once it is disconnected", async () => {
  const { origin, call, control, signIn } = await startSandbox();
  const { chat_id, customer_id } = await control.writeIn("whatsapp", { text: "Hello" });
  const token = await signIn();
  const { body: customer } = await call("/services/ruxo/cdp/v1/get_customer", { customer_id }, { token });
  // The customer's number is 1415555 followed by four random digits.
  expect(JSON.stringify(customer)).toMatch(/"\+1415555\d{4}"/);

  const page = `${origin}/outside/messages/chats/${chat_id}`;
  const say = (text: string) => fetch(page, { method: "POST", body: new URLSearchParams({ text }) });
  await say("One\ntwo");
  expect(await (await fetch(page)).text()).toContain(">One\ntwo</li>");
  await call(`/services/whatsapp/phone-numbers/${MAIN_NUMBER_ID}`, {}, { method: "DELETE", token });
  // The answer to this post doesn't tell whether the message arrived, so the page is loaded again
  // to see.
  await say("Anybody there?");
  const after = await (await fetch(page)).text();
  expect(after).toContain("nobody would read your message");
  expect(after).not.toContain("Anybody there?");
});

test.each(["whatsapp", "messenger", "instagram", "telegram", "twilio"])(
  "a known customer on %s writes to nobody while it is broken, and again once it is connected",
  async (channel) => {
    const { origin, control } = await startSandbox();
    await control.connectChannel(channel);
    const { chat_id } = await control.writeIn(channel, { text: "Hello" });
    const page = `${origin}/outside/messages/chats/${chat_id}`;
    // `fetch` follows the redirect after the post, so the text is that of the chat's page with the
    // outcome on it.
    const say = async (text: string) =>
      (await fetch(page, { method: "POST", body: new URLSearchParams({ text }) })).text();
    await control.failChannel(channel);
    expect(await say("Anybody there?")).toContain("nobody would read your message");
    await control.connectChannel(channel);
    expect(await say("And now?")).toContain(">And now?</li>");
    // What was written during the failure is dropped for good, not delivered after the connection
    // is back.
    expect(JSON.stringify(await control.getChat(chat_id))).not.toContain("Anybody there?");
  },
);

test("an AI agent that takes a team's new chats answers those of a messaging channel too", async () => {
  const { control } = await startSandbox();
  const { chat_id } = await control.writeIn("messenger", { text: "Hi, can I return a plant?" });
  const readLast = async () => (await control.getChat(chat_id)).messages.at(-1)?.text;
  // The answer comes some time after the message was accepted, hence the polling.
  await expect.poll(readLast, { timeout: 5000 }).toContain("within 30 days");
});
