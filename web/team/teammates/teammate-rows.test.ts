/*
 * Checks how the teammates table is built, sorted and filtered, and with it the invitation
 * reminders and an old link into the filtered list. The table cases send a URL query through the
 * real filter parser into the row builder. The result is flattened into one string of names with
 * requests in parentheses, so a single comparison covers membership, order and the separation of
 * requests.
 */
import { expect, test } from "vitest";
import type { SortConfig } from "@/design-system/table/table.types";
import { buildTeamManagementPaths, mapLegacyTeamPath } from "@/foundation/paths/team-management-paths";
import { AccountsScope } from "@/services/accounts/account-roles";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { sampleAccount } from "@/testing/sample-account";
import { getReminder, getReminderProducts } from "./cells/invitation-reminders";
import { parseFilters } from "./filters/teammate-filters";
import { buildTeammateRows } from "./teammate-rows";

/**
 * Ann stands for a pending invitation, Ben for a suspension in chats and Cy for someone without a
 * product role. Req becomes a request only through requestedRoles below.
 */
const accounts = [
  sampleAccount("Zoe", { Accounts: "member", Quintaro: "administrator" }, { mfa: true }),
  sampleAccount("Olga", { Accounts: "owner", Quintaro: "viceowner" }),
  sampleAccount("Ann", { Accounts: "member", Fernholt: "viewer" }, { active: false }),
  sampleAccount("Ben", { Accounts: "member", Quintaro: "normal" }, { mfa: true, quintaro: { suspended: true } }),
  sampleAccount("Cy", { Accounts: "member" }),
  sampleAccount("Req", { Accounts: "member", Fernholt: "viewer" }),
];
/**
 * Keyed by agent id, which is the email for accounts and the plain id for the bot. Those without
 * an entry, such as Cy, count as offline.
 */
const statuses: Record<string, RoutingStatus> = {
  "olga@shop.example": "accepting_chats",
  "zoe@shop.example": "not_accepting_chats",
  bot: "accepting_chats",
};

/**
 * Sorts by name unless told otherwise, so the filter cases expect alphabetical order.
 */
function list(search: string, sort: SortConfig = { key: "nameCell", direction: "asc" }): string {
  const params = new URLSearchParams(search);
  const { rows, requests } = buildTeammateRows({
    accounts,
    bots: [{ id: "bot", name: "Bot", owner_client_id: "" }],
    requestedRoles: new Map([["Req", "normal"]]),
    getStatus: (id) => statuses[id],
    viewerId: "Zoe",
    filters: parseFilters(params),
    searchQuery: params.get("query") ?? "",
    sort,
  });
  return [...rows.map(({ name }) => name), ...requests.map(({ name }) => `(${name})`)].join(" ");
}

// Ties fall back to ascending names even when the column descends: Ben and Zoe both have 2FA and
// stay in that order. In the status case, Ann and Ben come after Cy, who is offline, because an
// invitation and a suspension outrank any routing status.
test.each<[SortConfig, string]>([
  [{ key: null, direction: "none" }, "Zoe Olga Ann Ben Cy Bot (Req)"],
  [{ key: "statusCell", direction: "asc" }, "Bot Olga Zoe Cy Ann Ben (Req)"],
  [{ key: "twoFaCell", direction: "desc" }, "Ben Zoe Ann Bot Cy Olga (Req)"],
  [{ key: "nameCell", direction: "desc" }, "Zoe Olga Cy Bot Ben Ann (Req)"],
])("sorts by %j", (sort, expected) => {
  expect(list("", sort)).toBe(expected);
});

// Olga is an owner of the account and a vice owner in chats, so she matches administrator only
// once the products are narrowed to Quintaro. Req matches normal through the requested role alone.
// The bot drops out as soon as roles, 2FA or account status are filtered.
test.each([
  ["roles=administrator", "Zoe"],
  ["roles=administrator&products=Quintaro", "Olga Zoe"],
  ["roles=norole", "Cy"],
  ["roles=norole&roles=normal", "Ben Cy (Req)"],
  ["roles=norole&products=Quintaro", ""],
  ["roles=member", ""],
  ["products=Fernholt", "Ann"],
  ["products=Quintaro&twoFa=inactive", "Olga (Req)"],
  ["accountStatus=suspended&accountStatus=pendingInvitation", "Ann Ben"],
  ["chattingStatus=accepting_chats", "Bot Olga"],
  ["query=ZOE@", "Zoe"],
])("filters by %s", (search, expected) => {
  expect(list(search)).toBe(expected);
});

test("reminds of the products that the viewer may invite to, with templates unless single sign-on is set up", () => {
  const viewer = sampleAccount("Zoe", {});
  const teammate = sampleAccount("Ann", {
    Accounts: "member",
    Fernholt: "normal",
    Mirrowe: "editor",
    Quintaro: "normal",
  });
  const remind = (scopes: string[]) =>
    getReminderProducts(teammate, { scopes, roles: { Fernholt: { role: "inviter" } }, products: [] });
  // Mirrowe is left out although Ann has a role there, and without the scope even Fernholt is
  // gone, despite the viewer's inviter role.
  expect(remind([AccountsScope.PerformQuintaroInvitations])).toEqual(["Fernholt", "Quintaro"]);
  expect(remind([])).toEqual([]);
  expect(getReminder("Quintaro", { viewer, teammate, hasLoginMethod: false })?.template_model).toMatchObject({
    adminEmail: viewer.email,
    newLogin: teammate.email,
  });
  expect(getReminder("Quintaro", { viewer, teammate, hasLoginMethod: true })).toEqual({ product: "Quintaro" });
});

test("the help desk's link to its admins leads to the filtered list", () => {
  const paths = buildTeamManagementPaths(true);
  expect(mapLegacyTeamPath("/admin/teammates", paths)).toBe("/settings/teammates?roles=administrator");
});
