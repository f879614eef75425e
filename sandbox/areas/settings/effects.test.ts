/*
 * Drives a sandbox through its HTTP API and checks that a setting changes what other areas do,
 * beyond being stored. Each test starts its own sandbox, so a setting changed in one can't reach
 * another. Where a rule can be switched, requests are sent before and after the switch, so the
 * order of the calls carries the meaning.
 */
import { expect, test } from "vitest";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import { Teammate } from "../../testing/control-client";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { TeamId } from "../help-desk/sample-tickets/ids";

const SET_PROPERTIES = "/services/quintaro/v3.5/configuration/action/update_license_properties";
const ACCOUNTS = "/services/accounts";

test("a quiet chat is transferred, marked inactive and closed, as admins have set it", async () => {
  const sandbox = await startSandbox();
  const { call, control, signIn } = sandbox;
  await control.reset({ chats: 0 });
  const socket = await openSocket(sandbox, Teammate.Admin);
  const properties = { chats: { transfer_chat_after_min: 2, chat_inactive_after_min: 5, archive_chat_after_min: 9 } };
  // The update holds `chats`, which only a chat admin may change, so the agent's call must fail
  // and leave the limits to the admin's call below.
  expect((await call(SET_PROPERTIES, { properties }, { token: await signIn(Teammate.Agent) })).status).toBe(403);
  await call(SET_PROPERTIES, { properties }, { token: await signIn() });
  const { chat_id } = await control.startChat({ text: "Hello?" });
  // Looks for a piece of the payload's JSON text. `JSON.stringify` writes no spaces, so
  // `"idle":true` has to be given without one too.
  const pushed = (name: string, text: string) =>
    socket.waitFor((push) => push.action === name && JSON.stringify(push.payload).includes(text));

  await control.keepQuiet(2);
  await pushed("chat_transferred", Teammate.Admin);
  // Eight is past the limit of 5 for an inactive chat and short of the 9 that close it.
  await control.keepQuiet(8);
  await pushed("thread_properties_updated", '"idle":true');
  await control.write(chat_id, "Anybody?");
  await pushed("thread_properties_updated", '"idle":false');
  await control.keepQuiet(9);
  expect((await control.getChat(chat_id)).active).toBe(false);
});

test("only addresses on an allowed domain join without an invitation, and only while that is on", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  const isRefused = async (email: string) => (await call(`${ACCOUNTS}/join`, { name: "Ada", email })).status === 403;
  await call(`${ACCOUNTS}/organizations/my/domains`, { domain: "birchandbloom.example" }, { token });
  // The domain is listed by now, but the switch is still off, so listing alone opens nothing.
  expect(await isRefused("ada@birchandbloom.example")).toBe(true);
  await call(`${ACCOUNTS}/organizations/my`, { domain_whitelist: true }, { token, method: "PATCH" });
  // This domain ends with the allowed one's text, so a plain suffix comparison would let it in.
  expect(await isRefused("ada@notbirchandbloom.example")).toBe(true);
  expect(await isRefused("Ada@BirchAndBloom.example")).toBe(false);
});

test("where everybody may invite, a member invites members only", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn(Teammate.Agent);
  const invite = async (email: string, role: string) =>
    (await call(`${ACCOUNTS}/accounts:invite`, { email, roles: [{ product: Product.ZideVaz, role }] }, { token }))
      .status;
  expect(await invite("ada@example.com", AccountRole.Member)).toBe(403);
  await call(`${ACCOUNTS}/organizations/my`, { invitation_mode: "lax" }, { token: await signIn(), method: "PATCH" });
  // The mode now lets a member invite, but not hand out the admin role.
  expect(await invite("ada@example.com", AccountRole.Admin)).toBe(403);
  expect(await invite(Teammate.Admin, AccountRole.Member)).toBe(403);
  expect(await invite("ada@example.com", AccountRole.Member)).toBe(201);
});

test("a deleted ticketing team's tickets go to the default team, which itself stays", async () => {
  const { call, control, signIn } = await startSandbox();
  const token = await signIn();
  const api = (method: string, path: string, body?: unknown) =>
    call(`/services/fernholt/v1/${path}`, body, { token, method });
  const { ID } = (await api("POST", "teams", { name: "Events" })).body;
  const { ticket_id } = await control.startTicket({ from: "ada@example.com", subject: "Fair", text: "Hello" });
  // Puts the ticket in the new team first. Without this step, finding it in the default team below
  // would prove nothing.
  expect((await api("PATCH", `tickets/${ticket_id}`, { assignment: { team: { ID }, agent: null } })).status).toBe(200);
  await api("DELETE", `teams/${ID}`);
  expect((await api("GET", `tickets/${ticket_id}`)).body.assignment.team.ID).toBe(TeamId.General);
  expect((await api("DELETE", `teams/${TeamId.General}`)).status).toBe(409);
});
