import { expect, test } from "vitest";
import { guardTextsOf, rebaseEdits } from "./apply-changes";

const [a, b, c] = ["a", "b", "c"].map((id) => ({ id, text: id }));
const slot = (day: string, start: string) => ({ day, start });
const [monday, mondayEvening, friday] = [slot("monday", "08:00"), slot("monday", "17:15"), slot("friday", "08:00")];
const paragraph = (text: string) => ({ type: "paragraph", children: [{ text }] });

test.each<[what: string, read: unknown, edited: unknown, current: unknown, expected: unknown]>([
  ["adds and removes", ["a", "b"], ["b", "c"], ["a", "b", "d"], ["b", "d", "c"]],
  ["keeps a colleague's order", ["a", "b", "c"], ["a", "b"], ["c", "b", "a"], ["b", "a"]],
  ["keeps the user's order", ["a", "b", "c"], ["c", "a", "b"], ["a", "b", "c", "d"], ["c", "a", "b", "d"]],
  [
    "edits one record",
    [a, b],
    [a, { ...b, text: "B" }],
    [{ ...a, text: "A" }, b, c],
    [{ ...a, text: "A" }, { ...b, text: "B" }, c],
  ],
  [
    "keeps all records that share an id",
    [monday, friday],
    [monday, slot("friday", "09:00")],
    [monday, mondayEvening, friday],
    [monday, mondayEvening, slot("friday", "09:00")],
  ],
  [
    "replaces all records that share an id",
    [monday, friday],
    [monday, mondayEvening, friday],
    [slot("monday", "07:00"), slot("friday", "09:00")],
    [monday, mondayEvening, slot("friday", "09:00")],
  ],
  ["adds a record without an id", [a], [a, { text: "new" }], [a, b], [a, b, { text: "new" }]],
  ["adds such a record once", [a], [a, { text: "b" }], [a, b], [a, b]],
  ["replaces a text whole", [paragraph("old")], [paragraph("mine")], [paragraph("theirs")], [paragraph("mine")]],
  [
    "edits a nested field",
    { hours: { zone: "UTC", from: 9 } },
    { hours: { zone: "UTC", from: 8 } },
    { hours: { zone: "CET", from: 9 } },
    { hours: { zone: "CET", from: 8 } },
  ],
  ["keeps equal entries while nothing has changed", [""], ["", ""], [""], ["", ""]],
])("%s", (_, read, edited, current, expected) => {
  expect(rebaseEdits(read, edited, current)).toEqual(expected);
});

test("all texts that others have changed are announced together, and those that the user leaves alone aren't", () => {
  const write = (...texts: string[]) => texts.map((text, id) => ({ id, text }));
  const theirs = write("Theirs", "Theirs", "Theirs");
  const save = (...mine: string[]) => guardTextsOf(write("a", "b", "c"), write(...mine), theirs, ({ text }) => [text]);
  expect(() => save("a", "b", "Theirs")).not.toThrow();
  expect(() => save("a", "Mine", "Mine")).toThrow("Somebody else has changed this");
  expect(() => save("a", "Mine", "Mine")).not.toThrow();
});
