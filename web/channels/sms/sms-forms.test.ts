/*
 * Checks the pure rules behind the SMS forms without rendering anything: which form a number gets,
 * which business profiles suit it, how inputs are validated and what the payloads contain. Most
 * cases are tables in which each row changes a few values of a valid or minimal base, so a failing
 * row points to one rule. The payload tests take the same values through both form kinds, because
 * fields of the other kind must not leak into a request.
 */
import { expect, test } from "vitest";
import { toSmsPhoneNumberRow } from "@/services/sms/phone-numbers/sms-phone-number-row";
import {
  filterSmsBrandsByFormKind,
  getSmsBrandDisplayName,
  getSmsRegistrationContext,
} from "@/services/sms/registration/sms-registration-context";
import type { SmsNumberRequirement } from "@/services/sms/sms.types";
import { getRequirementError } from "./new-number/requirement-rules";
import { type BrandValues, brandSchema, getDefaultBrandValues, toBrandPayload } from "./registration/brand/brand-form";
import { formatDocumentSize } from "./registration/documents/format-document-size";
import { getDefaultProgramValues, toCampaignPayload } from "./registration/program/program-form";

// The form depends on country and type together: a Canadian toll-free number has one, a Canadian
// long code has none, and neither has a British toll-free number. Undefined means that there is no
// form for the number.
test.each([
  ["US", "TEN_DIGIT_LONG_CODE", "tenDlc"],
  ["US", "TOLL_FREE_NUMBER", "tollFree"],
  ["US", "VIRTUAL_LONG_NUMBER", undefined],
  ["CA", "TEN_DIGIT_LONG_CODE", undefined],
  ["CA", "TOLL_FREE_NUMBER", "tollFree"],
  ["GB", "TOLL_FREE_NUMBER", undefined],
])("a number of %s and type %s registers with the form %s", (country_code, type, formKind) => {
  expect(getSmsRegistrationContext({ country_code, type })?.formKind).toBe(formKind);
});

test("a row survives an unknown country and type", () => {
  const number = { phone_number_id: "1", phone_number: "+13035550142", country_code: "?", type: "SHORT_CODE" };
  expect(toSmsPhoneNumberRow({ ...number, status: "active" })).toMatchObject({
    country: "?",
    phoneNumber: "+1 303 555 0142",
    numberType: null,
  });
});

// Profiles without usable details match neither kind. The name falls back step by step: a blank
// name gives way to the legal name, and a name that isn't a string, with no legal name, gives way
// to the id.
test("brands are offered by their type and named by what they have", () => {
  const brands = [
    { id: "none" },
    { id: "list", details: [] },
    { id: "free", details: { type: "TOLL_FREE_NUMBER", name: " ", legalName: "Legal" } },
    { id: "local", details: { type: "TENDLC_NON_PROFIT", name: 7 } },
  ];
  expect(filterSmsBrandsByFormKind(brands, "tollFree").map(getSmsBrandDisplayName)).toEqual(["Legal"]);
  expect(filterSmsBrandsByFormKind(brands, "tenDlc").map(getSmsBrandDisplayName)).toEqual(["local"]);
});

// An optional field left empty skips its length and pattern rules. Text is measured after
// trimming, so " ab " counts as 2 characters. "(?P<x>" is not valid in a JavaScript regular
// expression, and such a pattern is ignored instead of throwing. "1.5" fails as a whole number
// before the minimum of 5 is considered.
test.each<[Partial<SmsNumberRequirement>, string, string | undefined]>([
  [{ required: true }, " ", "zip is required"],
  [{ min_length: 3, pattern: "^x$" }, "", undefined],
  [{ min_length: 3, pattern: "^x$" }, " ab ", "Enter at least 3 characters"],
  [{ max_length: 1 }, "ab", "Enter no more than 1 characters"],
  [{ name: "ZIP", pattern: "^\\d+$" }, "ab", "Enter a valid ZIP"],
  [{ pattern: "(?P<x>" }, "ab", undefined],
  [{ type: "INTEGER", min: 5 }, "1.5", "Enter a whole number"],
  [{ type: "INTEGER", min: 5 }, "0", "Enter a value of at least 5"],
  [{ type: "INTEGER", max: 5 }, "6", "Enter a value of no more than 5"],
])("the requirement %j says of %j: %s", (rules, value, message) => {
  expect(getRequirementError({ key: "zip", type: "TEXT", required: false, description: "", ...rules }, value)).toBe(
    message,
  );
});

/**
 * Passes the schema as it stands, so the errors in the table below come from the changes alone.
 */
const BRAND: BrandValues = {
  ...getDefaultBrandValues({ countryCode: "US", formKind: "tenDlc" }),
  ...{ brandName: "Ada", legalName: "Ada Inc.", website: "https://ada.example", taxId: "12-3456789" },
  ...{ street: "1 Main St", city: "Denver", state: "CO", postalCode: "80202" },
  ...{ contactFirstName: "A", contactLastName: "L", contactEmail: "a@ada.example", contactPhone: "+1 303 555 0100" },
  ...{ organizationLegalForm: "PRIVATE_COMPANY", vertical: "RETAIL" },
};

// Street and suite share one limit since they are sent as one line: 95 characters fit, but with ",
// " and a suite of 10 they make 107, and the suite gets the error. A street of 101 is too long by
// itself. The two-letter state rule applies to the US, not to Canada, and an empty vertical is no
// error for toll-free.
test.each<[Partial<BrandValues>, string[]]>([
  [{ street: "s".repeat(95) }, []],
  [{ street: "s".repeat(95), apartmentSuite: "a".repeat(10) }, ["apartmentSuite"]],
  [{ street: "s".repeat(101) }, ["street"]],
  [{ state: "co" }, ["state"]],
  [{ state: "Ontario", addressCountry: "CA" }, []],
  [{ formKind: "tollFree", businessRegistrationType: "CBN", vertical: "" }, ["businessRegistrationType"]],
  [{ organizationLegalForm: "PUBLIC_COMPANY", city: "" }, ["city", "stockExchange", "stockSymbol"]],
  [{ hasAlternateBusinessId: true }, ["alternateBusinessIdType"]],
  [
    { hasAlternateBusinessId: true, alternateBusinessIdType: "DUNS", alternateBusinessId: "1" },
    ["alternateBusinessId"],
  ],
])("a business profile with %j has errors on %j", (changes, fields) => {
  // Compares the fields in the order they were reported, duplicates included. A successful parse
  // has no error object and counts as an empty list.
  expect(brandSchema.safeParse({ ...BRAND, ...changes }).error?.issues.map(({ path }) => path[0]) ?? []).toEqual(
    fields,
  );
});

test("a business profile sends only the fields of its kind", () => {
  const values = { ...BRAND, apartmentSuite: "2B", stockSymbol: "ADA", alternateBusinessId: "1" };
  const tenDlc = toBrandPayload(values);
  // Only formKind differs between the two calls, so any difference between the payloads comes from
  // the kind.
  const tollFree = toBrandPayload({ ...values, formKind: "tollFree" });
  expect(tenDlc).toMatchObject({ type: "TENDLC_PRIVATE_COMPANY", address: { street: "1 Main St, 2B" } });
  expect(Object.keys(tenDlc).filter((key) => !(key in tollFree))).toEqual(["stage", "vertical"]);
  expect(tollFree).toMatchObject({ type: "TOLL_FREE_NUMBER", businessDBA: "Ada", legalEntityType: "PRIVATE_COMPANY" });
});

test("a program leaves out what is empty or switched off", () => {
  const values = getDefaultProgramValues("tollFree", "brand");
  values.optIns.web = { enabled: false, callToAction: "Tick", url: "https://ada.example" };
  values.optIns.verbal = { enabled: true, callToAction: "May we?" };
  // toEqual fails on extra keys, which proves that the disabled web method, the blank texts and
  // the 10DLC help message are all left out.
  expect(toCampaignPayload({ ...values, name: "News", useCase: "MIXED", helpMessage: "Other kind" }, "n1")).toEqual({
    ...{ type: "TOLL_FREE_NUMBER", name: "News", brandId: "brand", numberKeys: ["n1"], useCase: "MIXED" },
    optIns: { verbal: { callToAction: "May we?" } },
  });
  // The default examples are two blank strings; once filtered they leave an empty list, which is
  // not sent.
  expect(toCampaignPayload({ ...values, formKind: "tenDlc" }, "n1")).not.toHaveProperty("exampleMessages");
});

// Kilobytes are rounded up: 1 byte shows as 1 KB, and 1,048,575 bytes, one short of a megabyte, as
// 1024 KB.
test("a document's size changes its unit at one megabyte", () => {
  expect([1, 1_048_575, 1_048_576].map(formatDocumentSize)).toEqual(["1 KB", "1024 KB", "1.0 MB"]);
});
