/*
 * Checks the rules in two ways: directly, with hand-made input, and through checkPermission, with
 * fetch replaced by canned answers for token info, account and organization. The second way goes
 * through the shared query cache, which is emptied before each test together with the recorded
 * calls.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { type AccountRole, AccountsScope } from "../accounts/account-roles";
import { Product } from "../accounts/products/products";
import { PERMISSION_RULES } from "./permission-rules";
import { checkAccountsPermission, checkPermission, Permission } from "./permissions";

const { Quintaro, Fernholt } = Product;

it.each<{ who: string; chats?: AccountRole; inactive?: boolean; tickets?: AccountRole; holds: string; lacks: string }>([
  {
    who: "a suspended agent",
    chats: "normal",
    inactive: true,
    holds: "MessagingModuleMembership",
    lacks: "ViewTeams",
  },
  { who: "an inviter", chats: "inviter", holds: "TicketingModuleActivation", lacks: "MessagingModuleMembership" },
  { who: "an agent", chats: "normal", holds: "ManageGreetings", lacks: "ManageAllGreetings" },
  { who: "an administrator", chats: "administrator", holds: "ManageAllGreetings", lacks: "ViewTicketingTeams" },
  { who: "a ticket viewer", tickets: "viewer", holds: "TicketingModuleAccess", lacks: "CreateTickets" },
  { who: "a ticket agent", tickets: "normal", holds: "CreateTickets", lacks: "DeleteTickets" },
  { who: "a ticket administrator", tickets: "owner", holds: "DeleteTickets", lacks: "MessagingModuleAccess" },
])("$who holds $holds and lacks $lacks", ({ chats, inactive, tickets, holds, lacks }) => {
  // Without scopes, the outcome rests on roles and products alone. Both products are present, so
  // ticket access depends on the role; an absent role leaves its key out instead of adding an
  // empty entry.
  const input = {
    scopes: [],
    roles: {
      ...(chats && { [Quintaro]: { role: chats, inactive } }),
      ...(tickets && { [Fernholt]: { role: tickets } }),
    },
    products: [Quintaro, Fernholt],
  };
  // The rows hold plain strings, hence the cast. A misspelt name finds no rule, and the call
  // throws.
  const check = (name: string) => PERMISSION_RULES[name as Permission](input);
  expect([check(holds), check(lacks)]).toEqual([true, false]);
});

it.each([
  { who: "an administrator", roles: { [Quintaro]: { role: "administrator" } }, expected: [true, true] },
  { who: "a suspended one", roles: { [Quintaro]: { role: "administrator", inactive: true } }, expected: [false, true] },
  { who: "one without chats", roles: {}, expected: [false, true] },
] as const)("whether $who manages the channels and the integrations", ({ roles, expected }) => {
  // Both rules read this one scope; the expected pairs differ because the first also asks for
  // active chat membership.
  const input = { scopes: [AccountsScope.ManageQuintaroApplications], roles, products: [] };
  const rules = [PERMISSION_RULES.ManageQuintaroApplications, PERMISSION_RULES.ManageIntegrations];
  expect(rules.map((holds) => holds(input))).toEqual(expected);
});

/**
 * Keyed by the part of the URL after "/services/accounts/". The blank after the comma in the scope
 * also exercises the trimming in splitScopes.
 */
const responses: Record<string, unknown> = {
  info: { access_token: "eu:x", expires_in: 1, scope: `${AccountsScope.ManageApi}, ${AccountsScope.ManageAvatar}` },
  "accounts/me": { account_id: "a1", email: "a@b.c", roles: [{ product: Quintaro, role: "owner" }], properties: {} },
  "organizations/my": { organization_id: "o1", products: [{ product: Quintaro }] },
};
/**
 * Builds a new Response per request, because a body can be read only once.
 */
const fetchMock = vi.fn(async (url: string) => Response.json(responses[url.split("/services/accounts/")[1] ?? ""]));

beforeEach(() => {
  vi.stubGlobal("fetch", fetchMock.mockClear());
  // Answers kept from an earlier test would lower the request count and hide the failure tested
  // below.
  queryClient().clear();
});

it("asks each service once for a burst of checks", async () => {
  const permissions = [Permission.ManageApi, Permission.ManageWebhooks, Permission.ManageChattingTeams];
  // ManageApi comes from the scopes and ManageChattingTeams from the owner role. ManageWebhooks
  // fails for want of its scope, although the user owns the chat product.
  await expect(Promise.all(permissions.map(checkPermission))).resolves.toEqual([true, false, true]);
  await checkPermission(Permission.TicketingModuleAccess);
  // One request each for token info, account and organization; the fourth check is answered from
  // the cache.
  expect(fetchMock).toHaveBeenCalledTimes(3);
});

it("fails rather than guess when a service doesn't respond", async () => {
  // Just the next request gets this answer, and one failure out of three is enough to reject the
  // check.
  fetchMock.mockResolvedValueOnce(Response.json({ error: "server_error" }, { status: 500 }));
  await expect(checkPermission(Permission.ManageApi)).rejects.toMatchObject({ errorType: "server_error" });
});

it("takes an account's scopes from its entry for the accounts service", () => {
  const entry = { role: "owner", type: "default", organization_id: "o1" } as const;
  const scope = AccountsScope.ManageApi;
  // The scope counts on the entry for Product.Accounts and is ignored on that of another product.
  expect(checkAccountsPermission({ roles: [{ ...entry, product: Product.Accounts, scope }] }, "ManageApi")).toBe(true);
  expect(checkAccountsPermission({ roles: [{ ...entry, product: Quintaro, scope }] }, "ManageApi")).toBe(false);
});

it("gives no access to tickets in an organization without that product, whatever the role", () => {
  const input = { scopes: [], roles: { [Fernholt]: { role: "owner" as const } }, products: [Quintaro] };
  expect(PERMISSION_RULES.TicketingModuleAccess(input)).toBe(false);
});
