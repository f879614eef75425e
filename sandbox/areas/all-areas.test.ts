/*
 * Checks rules that hold across the collected endpoints, such as the answers to malformed bodies,
 * unknown tokens, partly valid updates and calls by non-admins. signIn creates a fresh sandbox
 * with a session, and its send hands requests straight to the app's fetch, so no port is opened.
 * It returns the backend as well, because a status alone doesn't show whether a refused request
 * has changed the workspace.
 */
import { Hono } from "hono";
import { expect, test } from "vitest";
import { z } from "zod";
import { createSandbox } from "../app";
import type { Endpoint } from "../core/endpoint";
import { mountEndpoints } from "../core/mount-endpoints";
import { isFields } from "../core/schemas";
import { ENDPOINTS } from "./all-areas";
import { Agent } from "./team/sample";

/**
 * The first text doesn't parse at all; the others are valid JSON whose top level isn't a plain
 * object.
 */
const NO_OBJECTS = ['{"cut off', "[]", '"text"', "7", "null"];
const ODD_VALUES = ["x", -1.5, true, null, [null], { x: [null] }];

/**
 * Uses the first path only and fills each parameter with "me", so "/clients/:id/scopes" becomes
 * "/clients/me/scopes".
 */
const getUrl = ({ service, paths: [path = ""] }: Endpoint) => service.basePath + path.replace(/\/:\w+/g, "/me");

function signIn(email: string) {
  const { backend, fetch } = createSandbox();
  const account = backend.workspace.accounts.find((candidate) => candidate.email === email);
  const { access_token } = backend.signIns.startSession(account?.account_id ?? "", "tests");
  // The session's own token is the default; passing another one makes the same request as a
  // stranger.
  async function send(method: string, url: string, body?: string, token = access_token): Promise<number> {
    const headers = { Authorization: `Bearer ${token}`, "Content-Type": "application/json" };
    return (await fetch(new Request(`http://localhost${url}`, { method, headers, body }), {})).status;
  }
  return { backend, send };
}

/** Returns bodies that are no object, and for each field of the schema those with an odd value that it rejects. */
function listMalformedBodies(schema: z.ZodType): string[] {
  // With io "input" the properties are those that a client sends, before any transform. Without
  // unrepresentable "any", zod throws on types that JSON Schema can't express. A schema without
  // properties, such as an array, adds no field bodies.
  const { properties } = z.toJSONSchema(schema, { io: "input", unrepresentable: "any" });
  const bodies = Object.keys(isFields(properties) ? properties : {}).flatMap((name) =>
    ODD_VALUES.map((value) => ({ [name]: value })),
  );
  // Whatever the schema accepts is left out, as it isn't malformed there. The scopes of a client,
  // for example, are sent as an array, so "[]" is a valid body for them.
  return [
    ...NO_OBJECTS.filter((body) => body !== "[]" || !schema.safeParse([]).success),
    ...bodies.filter((body) => !schema.safeParse(body).success).map((body) => JSON.stringify(body)),
  ];
}

test("every endpoint rejects malformed bodies and changes nothing", async () => {
  const { backend, send } = signIn(Agent.Nora);
  // The workspace is changed in place, so a plain reference would later be compared with itself.
  const before = structuredClone(backend.workspace);
  const failures: string[] = [];
  // A push counts as a failure too, so a rejected request must neither change data nor announce a
  // change.
  backend.pushes.subscribe(({ action }) => failures.push(`pushed ${action}`));
  for (const endpoint of ENDPOINTS.filter(({ method }) => method !== "GET")) {
    for (const body of listMalformedBodies(endpoint.body)) {
      const status = await send(endpoint.method, getUrl(endpoint), body);
      // Failures are collected instead of asserted one by one, so a single run lists each endpoint
      // and body that went wrong.
      if (status !== 400 && status !== 422) failures.push(`${endpoint.method} ${getUrl(endpoint)} ${body}: ${status}`);
    }
  }
  expect(failures).toEqual([]);
  expect(structuredClone(backend.workspace)).toEqual(before);
}, 120_000);

test("every endpoint needs a valid token unless it is declared public", async () => {
  const { send } = signIn(Agent.Nora);
  for (const endpoint of ENDPOINTS.filter(({ isPublic }) => !isPublic)) {
    // No body is sent, so an endpoint that validated its body before the token would answer with
    // another status and fail here.
    expect(await send(endpoint.method, getUrl(endpoint), undefined, "unknown"), getUrl(endpoint)).toBe(401);
  }
});

// Each body joins a valid name with one invalid field. If fields were applied as they are read,
// the name would already be changed when the other field is refused.
test.each([
  ["ruxo/nlp-gateway/v3/agents/patch", "aiAgents", { name: "Changed", teams: "x" }],
  ["quintaro/v3.6/configuration/action/update_agent", "agents", { name: "Changed", groups: [null] }],
  ["quintaro/v3.6/configuration/action/update_group", "teams", { name: "Changed", agent_priorities: { a: "x" } }],
  ["quintaro/v3.6/configuration/action/update_greeting", "greetings", { name: "Changed", rules: [7] }],
] as const)("%s applies nothing of a body that is partly valid", async (path, list, changes) => {
  const { backend, send } = signIn(Agent.Nora);
  const [record] = backend.workspace[list];
  expect(await send("POST", `/services/${path}`, JSON.stringify({ id: record?.id, ...changes }))).toBe(422);
  expect(record?.name).not.toBe("Changed");
});

// Each request is sent twice, in a new sandbox each time: Aisha must be refused, and Nora's
// success shows that the refusal wasn't due to the path or the body.
test.each([
  ["PATCH", "accounts/organizations/my", { name: "Mine" }],
  ["PATCH", "fernholt/v1/agents/me", { roles: ["owner"] }],
  ["POST", "fernholt/v1/teams", { name: "Mine" }],
  ["POST", "quintaro/v3.6/configuration/action/update_agent", { id: Agent.Aisha, role: "administrator" }],
])("%s %s is for admins", async (method, path, body) => {
  expect(await signIn(Agent.Aisha).send(method, `/services/${path}`, JSON.stringify(body))).toBe(403);
  expect(await signIn(Agent.Nora).send(method, `/services/${path}`, JSON.stringify(body))).toBeLessThan(300);
});

test("a route that is declared twice stops the start", () => {
  const { backend } = createSandbox();
  // The list gets its own first endpoint again at the end, and mounting must throw before any
  // request is handled.
  expect(() => mountEndpoints(new Hono(), backend, [...ENDPOINTS, ...ENDPOINTS.slice(0, 1)])).toThrow("declared twice");
});
