/*
 * Tests sign-in, tokens, sessions, second factors, invitations and product roles through the
 * sandbox's HTTP services. Signing in takes two steps here: pickTeammate sends the challenge and
 * gets a redirect, then exchange trades the code in that redirect, together with the verifier, for
 * tokens. Tests that aren't about this exchange use the sandbox's signIn instead. Those that need
 * a server start their own sandbox, so changed passwords, roles and owners don't leak between
 * them.
 */
import { createHash } from "node:crypto";
import { expect, onTestFinished, test, vi } from "vitest";
import { config } from "@/foundation/config/sandbox.json";
import { startSandbox, type TestSandbox } from "../../testing/start-sandbox";
import { getCode as getOneTimeCode } from "./one-time-codes";

const { clientId } = config.auth;
const VERIFIER = "a-long-verifier-that-only-this-page-knows-0123456789";
/**
 * The challenge is the hash of the verifier, so the page can reveal it first and prove later that
 * it knew the verifier.
 */
const S256 = createHash("sha256").update(VERIFIER).digest("base64url");

/**
 * Whatever is left out gets a valid value in pickTeammate, so a test names only what it wants to
 * vary.
 */
interface Attempt {
  challenge?: string;
  method?: string;
  redirectUri?: string;
}

/** Picks the first teammate on the sign-in page, as a click does. */
async function pickTeammate({ origin }: TestSandbox, { challenge = S256, method = "S256", redirectUri }: Attempt = {}) {
  const query = new URLSearchParams({
    client_id: clientId,
    redirect_uri: redirectUri ?? `${origin}/app/auth/callback`,
    state: "the-state",
    response_type: "code",
    code_challenge: challenge,
    code_challenge_method: method,
  });
  const url = `${origin}/services/accounts/?${query}`;
  const page = await (await fetch(url)).text();
  // A page that refuses the attempt has no account to match. The empty string is then posted all
  // the same, and the returned status is the one of that post.
  const account = page.match(/name="account" value="(\w+)"/)?.[1] ?? "";
  // The redirect isn't followed, so that its Location, which carries the code and the state, can
  // be read.
  const response = await fetch(url, { method: "POST", body: new URLSearchParams({ account }), redirect: "manual" });
  return { status: response.status, page, returnTo: response.headers.get("Location") };
}

/**
 * Without a redirect, new URL("") throws, so the test stops here rather than going on without a
 * code.
 */
const getCode = (returnTo: string | null) => new URL(returnTo ?? "").searchParams.get("code");

const exchange = ({ call, origin }: TestSandbox, code: string | null, code_verifier = VERIFIER) =>
  call("/services/accounts/token", {
    grant_type: "authorization_code",
    client_id: clientId,
    redirect_uri: `${origin}/app/auth/callback`,
    code,
    code_verifier,
  });

// With "plain" the challenge is the verifier itself, so exchange can send the same VERIFIER in
// both cases.
test.each([
  ["S256", S256],
  ["plain", VERIFIER],
])("signs a teammate in with a %s challenge", async (method, challenge) => {
  const sandbox = await startSandbox();
  const { returnTo } = await pickTeammate(sandbox, { method, challenge });
  expect(returnTo).toContain(`${sandbox.origin}/app/auth/callback?`);
  expect(new URL(returnTo ?? "").searchParams.get("state")).toBe("the-state");

  const { body: tokens } = await exchange(sandbox, getCode(returnTo));
  expect(tokens.access_token).toMatch(/^eu:/);
  const me = await sandbox.call("/services/accounts/accounts/me", null, { method: "GET", token: tokens.access_token });
  expect(me.body.email).toBe("nora@birchandbloom.example");

  const refreshed = await sandbox.call("/services/accounts/token", {
    grant_type: "refresh_token",
    client_id: clientId,
    refresh_token: tokens.refresh_token,
  });
  expect(refreshed.body.access_token).not.toBe(tokens.access_token);
});

test("refuses a wrong verifier, and a code that was tried before", async () => {
  const sandbox = await startSandbox();
  const code = getCode((await pickTeammate(sandbox)).returnTo);
  expect(await exchange(sandbox, code, "another-verifier")).toMatchObject({
    status: 400,
    body: { error: "invalid_grant" },
  });
  // The right verifier comes too late, since the failed attempt has already used up the code.
  expect((await exchange(sandbox, code)).status).toBe(400);

  const used = getCode((await pickTeammate(sandbox)).returnTo);
  expect((await exchange(sandbox, used)).status).toBe(200);
  expect((await exchange(sandbox, used)).status).toBe(400);
});

// In turn: a foreign origin, the right origin with a wrong path, a script address and something
// that is no URL. The sandbox's origin is known only once it runs, hence the placeholder.
test.each(["https://elsewhere.example/app/auth/callback", "{origin}/app/inbox", "javascript:alert(1)", "nonsense"])(
  "doesn't return to %s",
  async (redirectUri) => {
    const sandbox = await startSandbox();
    const attempt = await pickTeammate(sandbox, { redirectUri: redirectUri.replace("{origin}", sandbox.origin) });
    expect(attempt.status).toBe(400);
    expect(attempt.returnTo).toBeNull();
  },
);

test("knows a token until it expires or its session ends", async () => {
  const { call, signIn } = await startSandbox();
  // The same teammate signs in twice, which gives two sessions that can end independently.
  const [first, second] = [await signIn(), await signIn()];
  const getInfo = (token: string) => call("/services/accounts/info", null, { method: "GET", token });
  expect((await getInfo(first)).body.scope).toContain("accounts:manage-accounts");

  const { body: sessions } = await call("/services/accounts/sessions", null, { method: "GET", token: first });
  // The current session is the one whose token asks, so this finds the session of the first token
  // and leaves the second alone.
  const current = sessions.find((session: { current: boolean }) => session.current);
  await call(`/services/accounts/sessions/${current.session_id}`, null, { method: "DELETE", token: first });
  expect((await getInfo(first)).status).toBe(401);
  expect((await getInfo(second)).status).toBe(200);

  // Only Date is faked, so real timers go on working while requests are made. Nine hours ahead is
  // past the token's expiry.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 9 * 60 * 60 * 1000 });
  onTestFinished(() => void vi.useRealTimers());
  expect(await getInfo(second)).toMatchObject({ status: 401, body: { error: "unauthorized" } });
});

test("turns on a second factor with the code that an app would show", async () => {
  const { call, signIn } = await startSandbox();
  const path = "/services/accounts/accounts/me";
  const oldToken = await signIn();
  await call(`${path}/password/reset`, { password: "correct horse" }, { token: oldToken });
  // Setting a password ends the session that did it, so the test has to sign in again before it
  // goes on.
  expect((await call(path, null, { method: "GET", token: oldToken })).status).toBe(401);
  const token = await signIn();
  const { body: setUp } = await call(`${path}/mfa/token`, {}, { token });
  const enable = (password: string, mfa_challenge: string) =>
    call(`${path}/mfa`, { password, mfa_challenge, mfa_token: setUp.mfa_token }, { method: "PUT", token });
  const code = getOneTimeCode(setUp.mfa_data.secret);
  // The code is right here, so only the password can be the reason for the refusal.
  expect((await enable("wrong horse", code)).body.error_description).toBe("Wrong password provided.");
  // The code sent must differ from the computed one: it is 000000, or 000001 if the right code
  // happens to be 000000.
  expect((await enable("correct horse", code === "000000" ? "000001" : "000000")).status).toBe(400);
  // The same mfa_token still works after the two refusals above, so a typing mistake doesn't force
  // a new set-up.
  expect((await enable("correct horse", code)).body.recovery_codes).toHaveLength(8);
  expect((await call(path, null, { method: "GET", token })).body.properties.mfa).toBe(true);
});

test("gives codes as the standard's own examples have them", () => {
  // "12345678901234567890" at 59 and at 1,111,111,109 seconds.
  const secret = "GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ";
  // Times are passed in milliseconds, so 59 seconds is 59_000.
  expect(getOneTimeCode(secret, 59_000)).toBe("287082");
  // This code starts with a zero, which would be lost if codes were numbers instead of strings.
  expect(getOneTimeCode(secret, 1_111_111_109_000)).toBe("081804");
});

test("lets admins invite, and owners hand over", async () => {
  const { call, signIn } = await startSandbox();
  const [owner, agent] = [await signIn(), await signIn("aisha@birchandbloom.example")];
  const invitation = { email: "Ada@example.com", roles: [{ product: "Mirrowe", role: "normal" }] };
  expect((await call("/services/accounts/accounts:invite", invitation, { token: agent })).status).toBe(403);
  const { body: ada } = await call("/services/accounts/accounts:invite", invitation, { token: owner });
  // The array must match in length too: the invitation named only Mirrowe, and the role for
  // Accounts was added to it.
  expect(ada.roles).toMatchObject([{ product: "Accounts" }, { product: "Mirrowe", role: "normal" }]);

  const transfer = { account_id: ada.account_id };
  await call("/services/accounts/accounts/me/transfer_ownership", transfer, { token: owner });
  const { body } = await call(`/services/accounts/accounts/${ada.account_id}`, null, { method: "GET", token: owner });
  expect(body.roles).toContainEqual(expect.objectContaining({ product: "Accounts", role: "owner" }));
  // Ada is the owner by now, and an owner's account can't be deleted. The answer is a conflict,
  // not a lack of permission.
  expect(
    (await call(`/services/accounts/accounts/${ada.account_id}`, {}, { method: "DELETE", token: owner })).status,
  ).toBe(409);
});

test.each([
  ["Quintaro", "quintaro/v3.7/configuration/action/list_groups", "POST"],
  ["Fernholt", "fernholt/v1/teams", "GET"],
])("whoever loses %s is refused there, until they get it back", async (product, path, method) => {
  const { call, signIn } = await startSandbox();
  const [owner, tom] = [await signIn(), await signIn("tom.becker@birchandbloom.example")];
  const { body: account } = await call("/services/accounts/accounts/me", null, { method: "GET", token: tom });
  // Tom's token stays the same throughout, so a changed role has to take effect without a new
  // sign-in.
  const read = async () =>
    (await call(`/services/${path}`, method === "GET" ? null : {}, { method, token: tom })).status;
  const give = (role: string) =>
    call(
      `/services/accounts/accounts/${account.account_id}/roles`,
      { roles: [{ product, role }] },
      { method: "PUT", token: owner },
    );
  expect(await read()).toBe(200);
  await give("norole");
  expect(await read()).toBe(403);
  await give("administrator");
  expect(await read()).toBe(200);
});
