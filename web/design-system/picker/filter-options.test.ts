/*
 * Checks which options a search leaves, with and without the custom flags. The list has two
 * groups, so each result also tells which headers stay.
 */
import { expect, it } from "vitest";
import { filterOptions, filterOptionsCustom } from "./filter-options";
import type { PickerOption } from "./picker.types";

const options: PickerOption[] = [
  { key: "1", name: "Lisbon", groupHeader: true },
  { key: "2", name: "José Duarte", secondaryText: "jose@example.com" },
  { key: "3", name: "Oslo", groupHeader: true },
  { key: "4", name: "Ada Lindqvist" },
  { key: "5", name: "Adam" },
];
/**
 * Makes results short to compare: "12" is the header Lisbon with José below it.
 */
const keys = (found: PickerOption[]) => found.map(({ key }) => key).join("");

// "Lisbon" finds nothing because a header's own name isn't searched.
it.each([
  ["  ", "12345"],
  ["JOSE ", "12"],
  ["@example", "12"],
  ["ada", "345"],
  ["Lisbon", ""],
])("%j finds %j, with the headers of its groups", (phrase, expected) => {
  expect(keys(filterOptions(options, phrase))).toBe(expected);
});

// "ada" is only part of two names, so it isn't an exact match, while "adam" is one.
it.each([
  [{ single: true }, "ada", "4"],
  [{ hideIfExactMatch: true }, "adam", ""],
  [{ hideIfExactMatch: true }, "ada", "345"],
  [{ alwaysShowAllOptions: true }, "ada", "12345"],
])("with %j %j finds %j", (flags, phrase, expected) => {
  expect(keys(filterOptionsCustom(options, phrase, flags))).toBe(expected);
});
