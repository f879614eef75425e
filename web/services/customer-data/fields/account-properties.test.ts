/*
 * Checks how account fields are recognized and grouped into sections, using definitions made from
 * bare names and customers that carry only the properties a case needs.
 */
import { expect, test } from "vitest";
import type { CustomerPropertyDefinition } from "../customer-properties.types";
import { buildAccountPropertySections, isInternalAccountProperty, isRuxoAccountProducts } from "./account-properties";

/**
 * The name doubles as the id, so the tests can key `customer_properties` by field name although
 * the code looks values up by definition id.
 */
const define = (...names: string[]) =>
  names.map((name): CustomerPropertyDefinition => ({ id: name, name, type: "string" }));
const DEFINITIONS = define("account_Organization", "account_Products", "ruxo_Role", "fernholt_Role", "Company");

test.each([
  [" Ruxo , QUINTARO", false],
  ["zidevaz", true],
  ["", false],
])("the products %j are this application: %s", (value, expected) => {
  expect(isRuxoAccountProducts(value)).toBe(expected);
});

// `accountID` has no underscore, so it doesn't start with the prefix `account_` and stays an
// ordinary field.
test("only prefixed fields are internal, and a workspace without them has no account cards", () => {
  expect(define("account_ID", "ruxo_CRM", "accountID").map(isInternalAccountProperty)).toEqual([true, true, false]);
  expect(buildAccountPropertySections(define("Company"), {})).toEqual([]);
});

test("a customer without an organization gets only the account's empty state", () => {
  expect(buildAccountPropertySections(DEFINITIONS, {})).toMatchObject([{ fields: [], emptyState: "no-email" }]);
  expect(buildAccountPropertySections(DEFINITIONS, { email: "a@b.example" })).toMatchObject([
    { emptyState: "no-organization" },
  ]);
});

// `fernholt_Role` is defined but has no value here, so the Fernholt section disappears.
// `account_ID` isn't defined at all, so the Account section shows two fields.
test("sections without a value are left out, and the chat product takes this application's name", () => {
  const customer_properties = {
    account_Organization: { value: "Moss" },
    account_Products: { value: "ruxo" },
    ruxo_Role: { value: "owner" },
  };
  const sections = buildAccountPropertySections(DEFINITIONS, { customer_properties });
  expect(sections.map(({ label, fields }) => [label, fields.map(({ value }) => value)])).toEqual([
    ["Account", ["Moss", "ruxo"]],
    ["Ruxo", ["owner"]],
  ]);
});
