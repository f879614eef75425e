/*
 * Exercises API access over HTTP: personal tokens from creation to deletion, webhooks that reach a
 * real receiver, and what non-admins may not do. startWithToken signs in, creates a token through
 * the API and returns both credentials, the session for managing tokens and withToken for calling
 * the public APIs. The steps within a test build on each other, since the usage report counts the
 * earlier requests and a deletion ends the token's use.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { SAMPLE_REQUESTS, SAMPLE_SCOPES } from "@/integrations/api-access/usage/sample-requests";
import { toBasicAuthValue } from "@/services/accounts/personal-tokens/basic-auth-value";
import { SAMPLE_BODY } from "@/services/platform-dashboard/sample-request.send";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent } from "../team/sample";

const ACCOUNTS = "/services/accounts";
const ARCHIVES = "/services/quintaro/v3.6/agent/action/list_archives";
const CONFIGURATION = "/services/quintaro/v3.6/configuration/action";

async function startWithToken(scope: string) {
  const { call, signIn } = await startSandbox();
  const session = await signIn();
  const { body: token } = await call(`${ACCOUNTS}/personal_token`, { name: "Test", scope }, { token: session });
  // By default this is the valid pair of account id and secret; a test overrides the user name to
  // sign in by e-mail address or as somebody unknown.
  const withToken = (userName = token.account_id, secret = token.personal_token) => ({
    headers: { Authorization: `Basic ${toBasicAuthValue(userName, secret)}` },
  });
  return { call, session, token, withToken };
}

test("a personal token works within its scopes until it is deleted", async () => {
  const { call, session, token, withToken } = await startWithToken("archives:read,tickets:read");
  expect((await call(ARCHIVES, {}, withToken())).body.chats.length).toBeGreaterThan(0);
  // The owner's e-mail address works as the user name in place of the account id.
  expect((await call("/services/fernholt/v1/tickets", null, { method: "GET", ...withToken(Agent.Nora) })).status).toBe(
    200,
  );
  // The call belongs to the public API but needs a scope for agents, which this token lacks.
  expect((await call(`${CONFIGURATION}/list_agents`, {}, withToken())).status).toBe(403);
  // This path is no part of the public API, so it is refused whatever the scopes are.
  expect((await call("/services/fernholt/v1/teams", null, { method: "GET", ...withToken() })).status).toBe(403);
  expect((await call(ARCHIVES, {}, withToken("someone"))).status).toBe(401);

  // The end lies a second ahead, so that the calls made just now fall within the range.
  const { body: summary } = await call(
    `/services/ruxo/platform_dashboard/reports/response_summary?${new URLSearchParams({
      from: new Date(0).toISOString(),
      to: new Date(Date.now() + 1000).toISOString(),
      source: token.personal_token_id,
    })}`,
    null,
    { method: "GET", token: session },
  );
  // The archives and the tickets succeeded, and the refused list of agents counts as a failure,
  // which makes three with two successful. The calls for teams and by "someone" are turned away
  // before anything is counted.
  expect(summary).toEqual({ total_requests: 3, successful_requests: 2 });

  const listed = await call(`${ACCOUNTS}/personal_token`, null, { method: "GET", token: session });
  // The whole answer is searched as text, so the secret may not turn up under any field name.
  expect(JSON.stringify(listed.body)).not.toContain(token.personal_token);
  await call(`${ACCOUNTS}/personal_token/${token.personal_token_id}`, {}, { method: "DELETE", token: session });
  expect((await call(ARCHIVES, {}, withToken())).status).toBe(401);
});

test("every sample request works with the scopes that it is given", async () => {
  const { call, withToken } = await startWithToken(SAMPLE_SCOPES.join(","));
  for (const { path } of SAMPLE_REQUESTS) {
    // The path serves as the message, so a failure names the sample that lacks a scope.
    expect((await call(`/services/quintaro/${path}`, SAMPLE_BODY, withToken())).status, path).toBe(200);
  }
});

test("webhooks deliver the events that pass their filters, with their secret", async () => {
  const received: { action: string; secret_key: string; additional_data: object; payload: unknown }[] = [];
  // Deliveries are real HTTP requests, so the test needs a real server that keeps each parsed
  // body.
  const receiver = createServer(async (request, response) => {
    received.push(JSON.parse((await request.toArray()).join("")));
    response.end();
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens. The
  // address has to be a local one, as webhooks to other hosts aren't delivered.
  await new Promise<void>((resolve) => receiver.listen(0, "127.0.0.1", resolve));
  // Registered before the first assertion, so the server also closes when the test fails.
  onTestFinished(() => void receiver.close());
  const url = `http://127.0.0.1:${(receiver.address() as AddressInfo).port}/hook`;

  const { call, control, signIn } = await startSandbox();
  const token = await signIn();
  const clients = await call(`${ACCOUNTS}/clients`, null, { method: "GET", token });
  const owner_client_id = clients.body.at(-1).id;
  // The webhooks differ only in secret and filters, so the secret in a delivery tells which filter
  // let it pass.
  const register = (secret_key: string, filters: object) =>
    call(
      `${CONFIGURATION}/register_webhook`,
      {
        url,
        description: "",
        action: "incoming_event",
        secret_key,
        owner_client_id,
        type: "license",
        filters,
        additional_data: ["customer"],
      },
      { token },
    );
  const { body: webhook } = await register("from-customers", { author_type: "customer" });
  await register("from-agents", { author_type: "agent" });
  await register("from-whatsapp", { source_type: ["whatsapp"] });
  // Three webhooks for this action have been registered by now, and the fourth is refused.
  expect((await register("one-too-many", {})).body.error.type).toBe("limit_reached");

  const { chat_id } = await control.startChat({ name: "Ada", text: "Hello" });
  await control.write(chat_id, "Is anybody there?");
  // Deliveries aren't awaited by the code that triggers them, so they may arrive after the write
  // has returned.
  await vi.waitFor(() => expect(received.length).toBeGreaterThan(0));
  // The author is a customer and the chat didn't come through WhatsApp, so the other two webhooks
  // must stay silent.
  expect(received.every(({ secret_key }) => secret_key === "from-customers")).toBe(true);
  expect(received.at(-1)).toMatchObject({
    webhook_id: webhook.id,
    payload: { event: { text: "Is anybody there?" } },
    additional_data: { customer: { name: "Ada" } },
  });
});

test("only admins read the API usage and uninstall applications", async () => {
  const { call, signIn } = await startSandbox();
  const ask = async (email?: string) => {
    const token = await signIn(email);
    const usage = await call("/services/ruxo/platform_dashboard/reports/has_billable_usage", null, {
      method: "GET",
      token,
    });
    const app = "/services/applications/v2/applications/app-delivery-planner/install";
    const uninstall = await call(app, { reason: "Unused" }, { method: "DELETE", token });
    return [usage.status < 300, uninstall.status < 300];
  };
  // Aisha goes first: her refused request leaves the application installed, so the admin's call
  // still has something to uninstall.
  expect(await ask(Agent.Aisha)).toEqual([false, false]);
  expect(await ask()).toEqual([true, true]);
});
