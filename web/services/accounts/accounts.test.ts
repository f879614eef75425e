/*
 * Tests the account queries, their client and the two-factor set-up against a stubbed `fetch` that
 * answers from a table of responses. The query cache and the recorded calls are reset before each
 * test, but the table isn't: an entry added by a test stays for those after it.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "./accounts.get";
import { accountsClient } from "./accounts.instance";
import { accountsQuery } from "./accounts.list";
import { enableMfa, LostRecoveryCodesError } from "./accounts.mfa";
import type { Account } from "./accounts.types";
import { getCurrentAgentEmail } from "./get-current-agent-email";
import { isCurrentAgent } from "./is-current-agent";
import { organizationQuery } from "./organizations/organizations.get";
import { organizationsClient } from "./organizations/organizations.instance";

const SERVICE = "http://localhost:4780/services/accounts/";
const nora: Account = { account_id: "a1", email: "Nora@shop.example", name: "Nora", roles: [], properties: {} };
/**
 * The account as the service sends it, without `roles`, so that the tests can see the empty list
 * being filled in.
 */
const { roles: _, ...response } = nora;
/**
 * Keyed by the path below `SERVICE`. "accounts/me" and "accounts/a1" give the same account, once
 * by its alias and once by its id.
 */
const responses: Record<string, unknown> = {
  accounts: [response, { ...response, account_id: "a2" }],
  "accounts/me": response,
  "accounts/a1": response,
  "organizations/my": { organization_id: "o1", products: [] },
  "organizations/o1": { organization_id: "o1", products: [] },
};

const fetchMock = vi.fn(async (url: string, _init: RequestInit) => {
  const body = responses[url.slice(SERVICE.length)];
  return body ? Response.json(body) : Response.json({ error: "resource_not_found" }, { status: 404 });
});
const getLastRequest = () => {
  const [url, init] = fetchMock.mock.lastCall ?? ["", {}];
  return `${init.method} ${url.slice(SERVICE.length)}`;
};

beforeEach(() => {
  // `mockClear` forgets the recorded calls but keeps the implementation.
  vi.stubGlobal("fetch", fetchMock.mockClear());
  queryClient().clear();
});

it("caches every account of the list, with a list of roles", async () => {
  await expect(accountsQuery.ensure()).resolves.toEqual(["a1", "a2"]);
  expect(accountQuery.read("a2")?.roles).toEqual([]);
  await expect(accountQuery.ensure()).resolves.toEqual(nora);
});

it("knows the current agent by the lower-case e-mail, once the account is loaded", async () => {
  // Nothing is loaded yet, so the agent's e-mail is undefined too. Two undefined values must not
  // count as a match.
  expect([getCurrentAgentEmail(), isCurrentAgent(undefined)]).toEqual([undefined, false]);
  await accountQuery.ensure();
  expect(getCurrentAgentEmail()).toBe("nora@shop.example");
  expect([isCurrentAgent("NORA@shop.example"), isCurrentAgent("tom@shop.example"), isCurrentAgent("")]).toEqual([
    true,
    false,
    false,
  ]);
});

it("updates a record under its id and its alias, or invalidates it when uncached", async () => {
  const rename = (name: string) => (account: Account) => ({ ...account, name });
  await accountQuery.update("a1", rename("New"));
  expect([accountQuery.read("a1")?.name, accountQuery.read("me")?.name]).toEqual(["New", "New"]);
  await accountQuery.update("me", rename("Newer"));
  expect([accountQuery.read("a1")?.name, accountQuery.read("me")?.name]).toEqual(["Newer", "Newer"]);
  await expect(accountQuery.update("unknown", rename("x"))).resolves.toBeUndefined();

  // Organizations have an alias as well: a change made under "o1" is read back under "my".
  await organizationQuery.update("o1", (organization) => ({ ...organization, name: "Shop" }));
  expect(organizationQuery.read("my")?.name).toBe("Shop");
});

it("notifies of changes to one account only", async () => {
  const onChange = vi.fn();
  await accountQuery.ensure();
  const unsubscribe = accountQuery.subscribe("me", onChange);
  // The record carries the id "a1" but is stored under "a2". The listener goes by the cache key,
  // so it must stay silent.
  accountQuery.set("a2", nora);
  expect(onChange).not.toHaveBeenCalled();
  accountQuery.set("me", { ...nora, name: "N." });
  expect(onChange).toHaveBeenLastCalledWith("updated", { ...nora, name: "N." });
  unsubscribe();
});

it("keeps untrusted ids inside their path segment, and resolves sibling paths of the accounts", async () => {
  // The 404 that these calls get doesn't reject, since nothing unwraps it. Only the requested path
  // matters.
  await accountsClient().get("https://other.example/x");
  expect(getLastRequest()).toBe("GET accounts/https%3A%2F%2Fother.example%2Fx");
  await accountsClient().delete("../organizations/my");
  expect(getLastRequest()).toBe("DELETE accounts/..%2Forganizations%2Fmy");
  await organizationsClient().deleteLoginMethod({ login_method: "google" });
  expect(getLastRequest()).toBe("DELETE organizations/my/login_methods/google");
  await accountsClient().getCountry();
  expect(getLastRequest()).toBe("GET country");
  await accountsClient().invite({ email: "ann@shop.example", name: "Ann", roles: [] });
  expect(getLastRequest()).toBe("POST accounts:invite");
});

it("a lost response of the two-factor set-up counts as such, and a wrong code after it as wrong", async () => {
  await accountQuery.ensure();
  const request = { password: "secret", mfa_challenge: "123456", mfa_token: "t1" };
  // Answers just the next request; later ones use the table again. One answer is enough because
  // enabling isn't retried.
  const respond = (status: number) =>
    fetchMock.mockImplementationOnce(async () => Response.json({ error_description: "No" }, { status }));
  // The status request will now report the second factor as on, as if the set-up had gone through.
  responses["accounts/me/mfa"] = { enabled: true };
  respond(502);
  // The cached account has no `mfa` yet, so `enableMfa` asks for the status after the 502, finds
  // it enabled and reports the lost codes.
  await expect(enableMfa(request)).rejects.toThrow(LostRecoveryCodesError);
  expect(accountQuery.read("me")?.properties.mfa).toBe(true);
  // Now the cached account has `mfa: true`, so the refusal is thrown on as it is, without another
  // look at the status.
  respond(400);
  await expect(enableMfa(request)).rejects.toMatchObject({ errorMessage: "No" });
});
