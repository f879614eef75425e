/*
 * Checks the helpers around products: display order, app ids, service errors, roles with their
 * permission checks, and the product behind a referrer. The cases for app ids and referrers read
 * the configuration, so they also depend on the values it has under test.
 */
import { expect, it } from "vitest";
import { AccountRole, permissionChecker, RoleRequirement } from "../account-roles";
import { SsoApiError } from "../sso-api.error";
import { Product, productAppId, sortProducts } from "./products";
import { resolveLegacyProductOrigin } from "./resolve-legacy-product-origin";
import { getRolesByProduct } from "./roles-by-product";

it("sorts products as they are shown, unknown ones first", () => {
  // ZideVaz has no place in the display order and gets index -1, which puts it before Quintaro at
  // 0, Mirrowe at 1 and Fernholt at 2.
  expect(sortProducts(["Fernholt", "ZideVaz", "Quintaro", "Mirrowe"])).toEqual([
    "ZideVaz",
    "Quintaro",
    "Mirrowe",
    "Fernholt",
  ]);
  expect([productAppId(Product.Quintaro), productAppId(Product.ZideVaz)]).toEqual([expect.any(String), null]);
});

it("reads the error fields of the accounts service, with their defaults", () => {
  expect(
    new SsoApiError("x", { data: { error: "conflict", error_description: "Taken", sub_error: "s" } }),
  ).toMatchObject({ errorType: "conflict", description: "Taken", subError: "s", requestId: "", invalidFields: {} });
  // A plain text body has none of the error fields, so the defaults have to fill in.
  expect(new SsoApiError("x", { data: "Bad gateway" })).toMatchObject({
    errorType: "invalid_request",
    description: "",
    subError: null,
  });
});

it("prefers a user's own role to one that an application added, and gives a suspended user none in chats", () => {
  const entry = { organization_id: "o1", type: "default" };
  // The extension entry stands first, so a lookup that simply took the first match would find
  // Viewer instead of Admin.
  const roles = [
    { ...entry, product: Product.Quintaro, role: AccountRole.Viewer, type: "extension" },
    { ...entry, product: Product.Quintaro, role: AccountRole.Admin },
    { ...entry, product: Product.Accounts, role: AccountRole.Owner },
  ];
  const active = { roles: getRolesByProduct({ roles, properties: {} }) };
  // Suspension leaves the Admin role in place and only marks the chats entry as inactive, which
  // the permission check has to respect.
  const suspended = { roles: getRolesByProduct({ roles, properties: { quintaro: { suspended: true } } }) };
  const isChatAgent = permissionChecker(Product.Quintaro, RoleRequirement.Agent);
  expect([isChatAgent(active), isChatAgent(suspended)]).toEqual([true, false]);
  expect(permissionChecker(Product.Fernholt, RoleRequirement.Member)(active)).toBe(false);
  expect(permissionChecker(Product.Accounts, RoleRequirement.Owner)(active)).toBe(true);
  // In Accounts, being Owner doesn't satisfy the Admin requirement, so a higher role can't be
  // assumed to include a lower one.
  expect(permissionChecker(Product.Accounts, RoleRequirement.Admin)(active)).toBe(false);
});

// The four null cases differ: a sign-in host, a domain that merely ends in the same letters, a
// text without a scheme that can't be parsed as a URL, and an empty text.
it.each([
  ["https://www.fernholt.example/pricing", "fernholt"],
  ["https://quintaro.example", "quintaro"],
  ["https://accounts.fernholt.example/", null],
  ["https://notfernholt.example/", null],
  ["fernholt.example", null],
  ["", null],
])("resolves the referrer %j to the product %s", (referrer, origin) => {
  expect(resolveLegacyProductOrigin(referrer)).toBe(origin);
});
