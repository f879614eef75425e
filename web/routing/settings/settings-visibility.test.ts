/*
 * Checks who counts as a settings member, which groups survive the filtering of the navigation,
 * and how an address finds its entry. The tables call plain functions with hand-made roles and
 * permissions, so nothing is rendered. The groups come from the real `settingsNavigation`, so
 * moving an entry or changing its gate can change the expected lists.
 */
import { expect, test } from "vitest";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import type { Permission } from "@/services/permissions/permissions";
import { isSettingsMember } from "../access/settings-roles";
import { findSettingsItem, settingsNavigation } from "./settings-navigation";
import { filterSettingsNavigation } from "./use-visible-settings-navigation";

const role = (product: Product, role: AccountRole, type = "predefined") => ({ product, role, type });
const member = role(Product.ZideVaz, AccountRole.Member);
const legacyViewer = role(Product.Fernholt, AccountRole.Viewer);

// The two viewer rows share the same role and differ only in the second argument, which alone
// turns the result from true to false.
test.each([
  ["an owner who is also a member", [role(Product.Accounts, AccountRole.Owner), member], false, false],
  [
    "a member whom an extension made admin",
    [role(Product.Fernholt, AccountRole.Admin, "extension"), member],
    false,
    true,
  ],
  ["a member by extension", [{ ...member, type: "extension" }], false, true],
  ["a viewer with legacy products", [legacyViewer], true, true],
  ["a viewer without them", [legacyViewer], false, false],
])("settings membership of %s", (_, roles, hasLegacyProducts, expected) => {
  expect(isSettingsMember(roles, hasLegacyProducts)).toBe(expected);
});

// With `AccessToZideVaz` alone, tags and canned responses drop out because none of their
// alternative permissions is held, and no Productivity group is left.
test.each<[string, Permission[], boolean, string[]]>([
  [
    "an admin",
    ["AccessToZideVaz", "ManageSpamSettings", "ManageCannedResponses"],
    false,
    ["Productivity", "Integrations", "Security", "Organization"],
  ],
  [
    "a member",
    ["AccessToZideVaz", "ManageSpamSettings", "MessagingModuleAccess"],
    true,
    ["Productivity", "Chats", "Integrations", "Organization"],
  ],
  ["a member without chats and tickets", ["AccessToZideVaz"], true, ["Integrations", "Organization"]],
  ["a viewer without any product", ["ManageSpamSettings"], false, []],
  [
    "a legacy help-desk agent",
    ["AccessToLegacyProducts", "TicketingModuleAccess", "ManageTicketingCannedResponses"],
    false,
    ["Productivity", "Integrations", "Organization"],
  ],
])("the groups that %s sees", (_, permissions, isSettingsMember, expected) => {
  const has = (permission: Permission) => permissions.includes(permission);
  const { groups } = filterSettingsNavigation(settingsNavigation, {
    has,
    // Looks at the required permissions only and ignores flags. An entry that requires none
    // passes, as `every` is true for an empty list.
    passesGate: ({ requiredPermissions = [] }) => requiredPermissions.every(has),
    isSettingsMember,
    isDesktopApp: false,
    hasQualificationSettings: true,
  });
  // `toEqual` also compares the order, and a group that lost all its items must be absent.
  expect(groups.map(({ category }) => category)).toEqual(expected);
});

test("an address with capitals belongs to the same entry", () => {
  expect(findSettingsItem("/settings/security/Spam/Blocked")?.title).toBe("Spam");
});
