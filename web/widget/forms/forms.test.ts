/*
 * Tests the form logic that needs no rendering: splitting fields into steps, revealing and
 * recognising the rating form, and splitting and joining phone numbers. Forms are written as
 * strings of field names, which `fields` turns into field objects through the `FIELDS` table.
 */
import { describe, expect, test } from "vitest";
import type { WidgetFormField } from "../store/records.types";
import { composePhoneNumber, parsePhoneNumber } from "./fields/phone-number";
import { isRatingFormShape, visibleRatingFields } from "./rating/rating-fields";
import { splitFormIntoSteps } from "./steps/split-form-into-steps";

const options = (count: number) => Array.from({ length: count }, (_, index) => ({ label: "", value: `${index}` }));

const FIELDS: Record<string, Omit<WidgetFormField, "name">> = {
  info: { type: "information" },
  text: { type: "text" },
  area: { type: "textarea" },
  short: { type: "radio", options: options(2) },
  second: { type: "radio", options: options(2) },
  long: { type: "checkbox", options: options(4) },
  rating: { type: "rating" },
  rateComment: { type: "textarea", dependOn: "rating" },
};

/**
 * A name that is missing from `FIELDS` gives a field without a type, and the cast hides this from
 * the compiler.
 */
const fields = (names: string) => names.split(" ").map((name) => ({ name, ...FIELDS[name] }) as WidgetFormField);

test.each([
  "text text | text",
  "text info",
  "info",
  "text | info text short",
  "rating rateComment | text",
  "text | rating | text",
  "text | info area | text",
  "short | long | text text info",
])("splits a form into the steps %s", (expected) => {
  // The expected text is also the input. "text | rating | text" loses its bars and becomes three
  // plain fields, and joining the resulting steps must bring the same bars back.
  const steps = splitFormIntoSteps(fields(expected.replaceAll(" |", "")));
  expect(steps.map((step) => step.map(({ name }) => name).join(" ")).join(" | ")).toBe(expected);
});

describe("the rating form", () => {
  const form = fields("short second rating rateComment");

  // In the last row the first question is empty again, so the walk stops at index 0. The comment
  // at index 3 stays hidden although its rating has a value, because the rating itself is not
  // visible.
  test.each([
    [{}, [0]],
    [{ short: "0" }, [0, 1]],
    [{ short: "0", second: "1" }, [0, 1, 2]],
    [{ short: "0", second: "1", rating: "good" }, [0, 1, 2, 3]],
    [{ short: "", second: "1", rating: "good" }, [0]],
  ])("with the answers %o shows the fields %o", (answers, indexes) => {
    expect([...visibleRatingFields(form, answers)]).toEqual(indexes);
  });

  test("has exactly two questions of two options, a rating and a comment", () => {
    expect(isRatingFormShape({ fields: form })).toBe(true);
    // Four fields as well, but three of them are radios and the comment is absent.
    expect(isRatingFormShape({ fields: fields("short second short rating") })).toBe(false);
    expect(isRatingFormShape({ fields: form.map((field) => ({ ...field, options: options(3) })) })).toBe(false);
  });
});

test.each([
  ["+14155550132", "+1", "4155550132"],
  ["+48600100200", "+48", "600100200"],
  ["+420601123456", "+420", "601123456"],
])("splits and joins the phone number %s", (number, callingCode, nationalNumber) => {
  expect(parsePhoneNumber(number)).toEqual({ callingCode, nationalNumber });
  expect(composePhoneNumber(callingCode, nationalNumber)).toBe(number);
  // The number already starts with "+", so the other calling code is ignored.
  expect(composePhoneNumber("+99", number)).toBe(number);
  expect(composePhoneNumber(callingCode, " ")).toBe("");
});
