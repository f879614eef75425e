/*
 * Pins down which stored values count as set when session fields and custom fields are read.
 */
import { expect, test } from "vitest";
import { getSessionFieldValue, resolveCustomerFieldValueText } from "./customer-field-values";

// In the third row, a pair without a value and a null are passed over until "b" is found.
test.each([
  [[{ key: "shop", value: "a" }], "a"],
  [[{ shop: 42 }], "42"],
  [[{ key: "shop" }, { shop: null }, { shop: "b" }], "b"],
  [undefined, undefined],
])("the session fields %j give %s", (fields, value) => {
  expect(getSessionFieldValue(fields, "shop")).toBe(value);
});

test.each([
  [0, "0"],
  [false, "false"],
  ["", undefined],
  [null, undefined],
])("a custom field holding %j reads %s", (value, text) => {
  expect(resolveCustomerFieldValueText("f", { f: { value } })).toBe(text);
});
