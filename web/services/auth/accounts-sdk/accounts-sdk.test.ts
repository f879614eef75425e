/*
 * Exercises the accounts client from building the authorization URL to handling the response. Each
 * test starts with an empty cookie jar behind a stubbed `document`, and reads the generated state
 * back from the URL to find the stored attempt again.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { createAccountsClient } from "./accounts-client";
import { createAccountsSdk } from "./accounts-sdk";
import { createCodeChallenge } from "./pkce";

const cookies = new Map<string, string>();

beforeEach(() => {
  cookies.clear();
  vi.stubGlobal("document", {
    get cookie() {
      return [...cookies].map(([name, value]) => `${name}=${value}`).join("; ");
    },
    set cookie(text: string) {
      // Keeps the name and value up to the first semicolon; of the attributes only `Max-Age=0`
      // matters, as a deletion.
      const [, name = "", value = ""] = text.match(/^([^=]+)=([^;]*)/) ?? [];
      if (text.includes("Max-Age=0")) cookies.delete(name);
      else cookies.set(name, value);
    },
  });
});

const createClient = () =>
  createAccountsClient({
    clientId: "page",
    serverUrl: "https://accounts.example/",
    redirectUri: "https://page.example/app/auth/callback?a=1#b=2",
  });

it("sends the parameters in their order, without empty ones, and only the hash of the verifier", () => {
  const client = createClient();
  const url = new URL(
    client.authorizeURL({
      tracking: { utm_source: "mail", utm_term: "" },
      organization_id: "org",
      email_hint: "a@b.c",
    }),
  );
  // The state and the challenge are random, so they are taken out before the exact comparison.
  const { state = "", code_challenge, ...params } = Object.fromEntries(url.searchParams);
  expect(url.origin + url.pathname).toBe("https://accounts.example/");
  expect([...url.searchParams.keys()].slice(0, 6)).toEqual([
    "client_id",
    "organization_id",
    "redirect_uri",
    "state",
    "response_type",
    "utm_source",
  ]);
  // An exact match also proves what is absent: the empty `utm_term`, the unset prompt, and the
  // query and fragment of the redirect address.
  expect(params).toEqual({
    client_id: "page",
    organization_id: "org",
    redirect_uri: "https://page.example/app/auth/callback",
    response_type: "code",
    utm_source: "mail",
    email: "a@b.c",
    code_challenge_method: "S256",
  });
  // 32 is the default `key_length`, which survives although the client sets other `transaction`
  // fields.
  expect(state).toHaveLength(32);

  const attempt = client.verify({ state });
  expect(attempt?.state).toBe(state);
  // The verifier itself stays in storage; hashing it again must give the challenge that was sent.
  expect(createCodeChallenge(attempt?.code_verifier ?? "", "S256")).toBe(code_challenge);
  // The first `verify` consumed the attempt, so the same state no longer matches.
  expect(client.verify({ state })).toBeNull();
  expect(client.verify({ state: "never seen" })).toBeNull();
  // Without a state the result is an empty object, not null, so callers have to tell the two
  // apart.
  expect(client.verify({})).toEqual({});
});

it("asks for a manual sign-in at its own page, and for tokens without a challenge", () => {
  const sdk = createAccountsSdk({ client_id: "page", server_url: "https://accounts.example/" });
  const url = sdk.authorizeURL({ popup_flow: "manual", path: "/new", redirect_uri: "https://page.example/" });
  expect(url).toMatch(/^https:\/\/accounts\.example\/signin\/new\?client_id=page&/);
  // The response type defaults to "token", which leaves the challenge out even though PKCE is
  // enabled by default.
  expect(url).not.toContain("code_");
  expect(() => createAccountsSdk({})).toThrow("client id not provided");
});

it("gives the page its own query and fragment back after the redirect", async () => {
  const client = createClient();
  const state = new URL(client.authorizeURL()).searchParams.get("state");
  // The response carries a=9, while the page's own query had a=1. The response wins, and `#b=2`
  // comes back from the stored record.
  vi.stubGlobal("location", new URL(`https://page.example/app/auth/callback?code=c1&state=${state}&a=9`));
  const replaceState = vi.fn();
  vi.stubGlobal("history", { state: null, replaceState });
  await expect(client.redirect().authorizeData()).resolves.toEqual({ type: "code", code: "c1", state, a: "9" });
  const restored = new URL(replaceState.mock.lastCall?.[2]);
  expect(Object.fromEntries(restored.searchParams)).toEqual({ a: "9", code: "c1", state });
  expect(restored.hash).toBe("#b=2");

  // An address without a response is rejected as unauthorized.
  vi.stubGlobal("location", new URL("https://page.example/app/auth/callback"));
  await expect(client.redirect().authorizeData()).rejects.toEqual({
    identity_exception: "unauthorized",
    description: "Resource owner identity is not known or consent is missing.",
  });
});

it("keeps attempts in cookies where local storage fails", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  const client = createClient();
  const state = new URL(client.authorizeURL()).searchParams.get("state") ?? "";
  // The attempt can be read back although `setItem` throws, so it went to the cookies.
  expect(client.verify({ state })?.state).toBe(state);
});
