/*
 * Checks the rules by which help-desk data is cached and shown: which copy of a record wins, how
 * errors, mailbox addresses and e-mail setup are read, and how a change to an agent spreads to the
 * agent, account and list caches. The agent tests work on the shared query client, which is
 * emptied and filled anew before each test. They write to the caches, call one update function and
 * read the caches back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockToken } from "@/testing/mock-token";
import type { AccountRole } from "../accounts/account-roles";
import { accountQuery } from "../accounts/accounts.get";
import { accountsQuery } from "../accounts/accounts.list";
import type { Account } from "../accounts/accounts.types";
import { Product } from "../accounts/products/products";
import { cacheCreatedAgent } from "./agents/agents.create";
import { removeDeletedAgent } from "./agents/agents.delete";
import { fernholtAgentQuery } from "./agents/agents.get";
import { fernholtAgentsQuery } from "./agents/agents.list";
import { applyAgentUpdate } from "./agents/agents.update";
import { createRecordQuery } from "./create-record-query";
import { FernholtApiError } from "./fernholt-api.error";
import type { FernholtAgent } from "./help-desk.types";
import { buildFernholtMailboxAddress } from "./licenses/build-fernholt-mailbox-address";
import { hasEmailSetUp, isDefaultInboxUsed, licenseMailboxAddress } from "./licenses/license-mailboxes";
import { mergeNewer } from "./merge-newer";

mockToken();

/**
 * One day apart, in the same UTC format, so that they sort the same way as text and as dates.
 */
const [OLD, NEW] = ["2026-01-01T00:00:00Z", "2026-01-02T00:00:00Z"];

// Each row holds a title, the incoming copy, the cached copy and which of the two should remain.
// The last two rows belong together: a partial ticket loses to a whole one of the same age, but
// wins when it is newer.
test.each([
  ["the newer copy", { updatedAt: NEW }, { updatedAt: OLD }, "incoming"],
  ["a copy of the same age", { updatedAt: NEW }, { updatedAt: NEW }, "incoming"],
  ["no older copy", { updatedAt: OLD }, { updatedAt: NEW }, "cached"],
  ["no copy without a date", { updatedAt: "" }, { updatedAt: OLD }, "cached"],
  ["no part in place of a whole ticket", { updatedAt: NEW }, { updatedAt: NEW, fullTicket: true }, "cached"],
  ["a newer part all the same", { updatedAt: NEW }, { updatedAt: OLD, fullTicket: true }, "incoming"],
])("the cache takes %s", (_, incoming, cached, expected) => {
  // `toBe` compares identity, which is what tells the copies apart when their dates are equal.
  expect(mergeNewer(incoming)(cached)).toBe(expected === "incoming" ? incoming : cached);
  // With nothing cached, the incoming copy is taken whatever its date, even an empty one.
  expect(mergeNewer(incoming)(undefined)).toBe(incoming);
});

test("an error exposes the service's fields, with defaults for missing ones", () => {
  const error = { type: "conflict", message: "Taken", details: { field: "name" } };
  expect(new FernholtApiError("x", { data: { error } })).toMatchObject({
    errorType: "conflict",
    errorMessage: "Taken",
    details: { field: "name" },
  });
  // A gateway can answer with plain text instead of the service's JSON; the fields must still have
  // usable values.
  const empty = new FernholtApiError("x", { data: "Bad gateway" });
  expect([empty.errorType, empty.errorMessage, empty.details]).toEqual(["internal", "", undefined]);
});

test("mailboxes have e-mail addresses on the help desk's domain", () => {
  const domain = "@mail.ruxo-app.example";
  // The suffix is joined with a hyphen, and an empty one leaves no hyphen behind.
  expect(buildFernholtMailboxAddress("shop", "returns")).toBe(`shop-returns${domain}`);
  expect(buildFernholtMailboxAddress("shop", "")).toBe(`shop${domain}`);
  expect(licenseMailboxAddress({ licenseID: 123 })).toBe(`123${domain}`);
  expect(licenseMailboxAddress({ licenseID: 123, name: "a1" })).toBe(`123-a1${domain}`);
});

test("e-mail counts as set up once a mailbox can receive mail", () => {
  // When the flag for the address is present, it decides, even against the other one; the next
  // line shows the fallback to `defaultInboxUsed` without it.
  expect(isDefaultInboxUsed({ defaultInboxAddressUsed: false, defaultInboxUsed: true })).toBe(false);
  expect(isDefaultInboxUsed({ defaultInboxUsed: true })).toBe(true);
  const settings = { defaultMailboxSuffix: "x", defaultMailboxDescription: "" };
  // Nothing is set up in this license, so each check below changes one thing: the number of
  // mailboxes or the default mailbox's description.
  const license = { flags: { defaultInboxUsed: false }, settings };
  expect(hasEmailSetUp({ license, mailboxCount: 0 })).toBe(false);
  expect(hasEmailSetUp({ license, mailboxCount: 1 })).toBe(true);
  const withSupportAddress = (defaultMailboxDescription?: string) =>
    hasEmailSetUp({ license: { ...license, settings: { ...settings, defaultMailboxDescription } }, mailboxCount: 0 });
  expect(withSupportAddress("help@shop.example")).toBe(true);
  expect(withSupportAddress(undefined)).toBe(false);
});

/**
 * Dated `OLD`, so a test that wants its change accepted over the cached agent passes `NEW`.
 */
const createAgent = (id: string, changes: Partial<FernholtAgent> = {}): FernholtAgent => ({
  ID: id,
  accountID: id,
  name: id,
  email: `${id}@shop.example`,
  roles: ["normal"],
  licenseID: 1,
  teamIDs: [],
  updatedAt: OLD,
  ...changes,
});
const createRole = (product: Product, role: AccountRole, type = "default") => ({
  product,
  role,
  type,
  organization_id: "o1",
});
const createAccount = (id: string, roles: Account["roles"]): Account => ({
  account_id: id,
  email: `${id}@shop.example`,
  name: id,
  roles,
  properties: {},
});

// Nora is the signed-in agent and is cached twice, under "me" and under her ID, so tests can see
// whether both copies change. Clearing comes first, because entries left by an earlier test could
// otherwise win over or add to these.
beforeEach(() => {
  queryClient().clear();
  fernholtAgentQuery.set("me", createAgent("nora"));
  fernholtAgentQuery.set("nora", createAgent("nora"));
  fernholtAgentQuery.set("tom", createAgent("tom"));
  fernholtAgentsQuery.set(["nora", "tom"]);
  accountQuery.set("me", createAccount("nora", []));
});

test("a changed agent is changed everywhere: as the signed-in one too, and in the account", async () => {
  // Two roles in the same product: the agent's own, which should change, and "inviter", which
  // should survive. The normal role in the other product must stay as well.
  const roles = [createRole(Product.Fernholt, "normal"), createRole(Product.Fernholt, "inviter")];
  accountQuery.set("nora", createAccount("nora", [...roles, createRole(Product.Quintaro, "normal")]));
  await applyAgentUpdate("nora", createAgent("nora", { roles: ["owner"], avatar: "new.png", updatedAt: NEW }));
  expect(fernholtAgentQuery.read("me")).toMatchObject({ roles: ["owner"], avatar: "new.png" });
  const account = accountQuery.read("nora");
  expect(account?.properties.avatar_url).toBe("new.png");
  // The help desk's "owner" is "administrator" in the account, and the order of the roles is kept.
  expect(account?.roles.map(({ role }) => role)).toEqual(["administrator", "inviter", "normal"]);

  // Tom isn't signed in, so "me" keeps Nora's picture. His account isn't cached, and the update
  // mustn't create an entry for it.
  await applyAgentUpdate("tom", createAgent("tom", { avatar: "tom.png", updatedAt: NEW }));
  expect(fernholtAgentQuery.read("me")?.avatar).toBe("new.png");
  expect(accountQuery.read("tom")).toBeUndefined();
});

test("a new agent joins the list, and on demand the account gets the role", async () => {
  // Eve starts with an account but no help-desk role. The first call leaves her one role alone,
  // and the second, with `withAccountRole`, appends the help-desk role after it.
  accountQuery.set("eve", createAccount("eve", [createRole(Product.Accounts, "member")]));
  await cacheCreatedAgent(createAgent("eve", { roles: ["viewer"] }));
  expect(fernholtAgentsQuery.read()).toEqual(["nora", "tom", "eve"]);
  expect(accountQuery.read("eve")?.roles).toHaveLength(1);
  await cacheCreatedAgent(createAgent("eve", { roles: ["viewer"] }), { withAccountRole: true });
  expect(accountQuery.read("eve")?.roles[1]).toEqual(createRole(Product.Fernholt, "viewer"));
});

// Each row gives the roles besides the help-desk one, and the products left in the account
// afterwards; undefined means that the account is gone from the cache. Membership in Accounts
// alone doesn't keep it, nor does a role of type "extension".
test.each([
  ["leaves the organization with the last role", [createRole(Product.Accounts, "member")], undefined],
  [
    "stays for another product",
    [createRole(Product.Accounts, "member"), createRole(Product.Quintaro, "normal")],
    ["Accounts", "Quintaro"],
  ],
  [
    "doesn't stay for an application's role",
    [createRole(Product.Accounts, "member"), createRole(Product.Quintaro, "normal", "extension")],
    undefined,
  ],
])("a deleted agent %s", async (_, others, expected) => {
  accountsQuery.set(["nora", "tom"]);
  accountQuery.set("tom", createAccount("tom", [createRole(Product.Fernholt, "normal"), ...others]));
  await removeDeletedAgent("tom");
  expect(fernholtAgentsQuery.read()).toEqual(["nora"]);
  expect(accountQuery.read("tom")?.roles.map(({ product }) => product)).toEqual(expected);
  // The list of accounts follows the same outcome: Tom stays on it only if his account does.
  expect(accountsQuery.read()).toEqual(expected ? ["nora", "tom"] : ["nora"]);
  // The list is marked stale in each case, even when Tom stays, so that the service has the last
  // word.
  expect(queryClient().getQueryState(accountsQuery.key)?.isInvalidated).toBe(true);
});

test("a cached record is replaced by a newer copy, not by an older one", () => {
  const query = createRecordQuery<{ updatedAt: string }>({
    getKey: (id) => ["record", id],
    fetch: vi.fn(),
    freshness: "pushed",
  });
  // The last write repeats the old date and must be refused; if the latest write simply won, the
  // result would be `OLD`.
  for (const updatedAt of [OLD, NEW, OLD]) query.set("r1", { updatedAt });
  expect(query.read("r1")).toEqual({ updatedAt: NEW });
});
