/*
 * Checks the rights that getEditorRights grants and the roles that getSelectableRoles offers,
 * mostly through tables of cases built from sample accounts.
 */
import { expect, test } from "vitest";
import type { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { getSelectableRoles } from "@/services/accounts/products/product-role-options";
import { sampleAccount as person } from "@/testing/sample-account";
import { getEditorRights } from "./editor-rights";

const admin = person("admin", { Quintaro: "administrator", Fernholt: "administrator" });
/**
 * The chat role equals that of the viewer in the row "the owner", so rank alone would let that
 * viewer manage; only the ownership rule prevents it.
 */
const owner = person("owner", { Accounts: "owner", Quintaro: "viceowner" });

// Each row holds a case name, the viewer, the target and the rights expected to be true. Their
// names follow the key order of NO_RIGHTS, because the result is spread over it.
test.each<[string, Account, Account, string]>([
  ["another admin", admin, person("b", { Quintaro: "administrator" }), "edit roleChange suspend unsuspend invite"],
  ["a higher rank", admin, person("b", { Quintaro: "viceowner" }), "unsuspend invite"],
  ["the owner", person("a", { Quintaro: "viceowner" }), owner, "unsuspend invite"],
  ["themselves", admin, admin, "edit"],
  [
    "a suspended agent",
    admin,
    person("b", { Quintaro: "normal" }, { quintaro: { suspended: true } }),
    "roleChange suspend unsuspend invite",
  ],
  ["somebody without chats", admin, person("b", {}), "unsuspend invite"],
  [
    "anybody while suspended",
    person("a", { Quintaro: "administrator" }, { quintaro: { suspended: true } }),
    person("b", { Quintaro: "normal" }),
    "",
  ],
])("chat rights of a manager over %s", (_, viewer, target, expected) => {
  // Here `can` grants everything, so the rows differ only by rank, membership, suspension and
  // identity.
  const rights = getEditorRights({ viewer, target, products: ["Quintaro"], can: () => true });
  const granted = Object.entries(rights.Quintaro ?? {}).filter(([, isGranted]) => isGranted);
  expect(granted.map(([name]) => name).join(" ")).toBe(expected);
  // Fernholt isn't among the requested products, so it gets no entry even where an account has a
  // role in it.
  expect(rights.Fernholt).toBeUndefined();
});

test("without permissions, a viewer edits only their own account and tickets", () => {
  const getRights = (target: Account) =>
    getEditorRights({ viewer: admin, target, products: ["Fernholt"], can: () => false });
  // With all permissions refused, `edit` can come only from the viewer being the target.
  expect(getRights(admin)).toMatchObject({ Accounts: { edit: true }, Fernholt: { edit: true } });
  expect(getRights(person("b", { Fernholt: "normal" }))).toMatchObject({
    Accounts: { edit: false },
    Fernholt: { edit: false, roleChange: false },
  });
});

// The order of the expected roles counts. An administrator may give their own role, an owner may
// not.
test.each<[AccountRole, AccountRole[]]>([
  ["owner", ["viceowner", "administrator", "normal"]],
  ["administrator", ["administrator", "normal"]],
  ["inviter", ["normal"]],
])("a chat %s may give %j", (role, expected) => {
  expect(getSelectableRoles("Quintaro", role).map(({ key }) => key)).toEqual(expected);
});
