/*
 * Checks that a user's edits of what was read are repeated on what is stored by now. The first
 * table compares the merged values from `rebaseEdits`; the later tests go through `rebaseFields`
 * and also check when a save is held back. Announcements and sent attempts live in maps that
 * outlast a single test, and the record id, the last argument, is part of their keys. Reusing an
 * id with the same values could therefore silence a warning that another test expects.
 */
import { expect, test } from "vitest";
import { followSaved, rebaseEdits } from "./apply-changes";
import { rebaseFields } from "./rebase-update";

/**
 * Each text equals its id, so `{ text: "b" }` in the cases below is `b` before a service has given
 * it an id.
 */
const [a, b, c] = ["a", "b", "c"].map((id) => ({ id, text: id }));
const slot = (day: string, start: string) => ({ day, start });
/**
 * Without an `id` field, `getId` falls back to the day, so both slots of Monday form a single
 * entry.
 */
const [monday, mondayEvening, friday] = [slot("monday", "08:00"), slot("monday", "17:15"), slot("friday", "08:00")];
/**
 * It has none of the id fields, so a list of paragraphs is replaced whole instead of being merged
 * by entry.
 */
const paragraph = (text: string) => ({ type: "paragraph", children: [{ text }] });

// In the first row the user has removed `a` and added `c`. Repeated on `a, b, d`, that deletes
// `a`, leaves `b` and the colleague's `d` in place, and puts `c` at the end: `b, d, c`.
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

/**
 * The position becomes the id, so `write("a", "Mine")` changes the text of record 1. Record 0
 * counts as having an id, too, because `getId` only passes over undefined.
 */
const write = (...texts: string[]) => texts.map((text, id) => ({ id, text }));

test.each<[what: string, opened: unknown, mine: unknown, theirs: unknown]>([
  ["a text", "a", "Mine", "Theirs"],
  ["a formatted text", [paragraph("a")], [paragraph("Mine")], [paragraph("Theirs")]],
  ["a map's entry", { a: "first", b: "last" }, { a: "normal", b: "last" }, { a: "last", b: "first" }],
  ["a list's record", write("a", "b"), write("Mine", "b"), write("Theirs", "Theirs")],
  [
    "an order",
    write("a", "b", "c"),
    write("a", "b", "c").toReversed(),
    [1, 0, 2].map((id) => ({ id, text: "abc"[id] })),
  ],
  ["a deleted record", write("a", "b"), write("a", "Mine"), write("a")],
  ["a day's slots", [monday, friday], [monday, mondayEvening, friday], [slot("monday", "07:00"), friday]],
  ["a day that both add", [friday], [monday, friday], [slot("monday", "07:00"), friday]],
])("%s that both have changed is replaced only once the user knows of it, loaded or not", (_, field, mine, theirs) => {
  const [opened, edited, stored] = [{ field }, { field: mine }, { field: theirs }];
  // What the form shows once it has loaded the others' changes and repeated the user's edits on
  // them.
  const loaded = { field: rebaseEdits(field, mine, theirs) };
  for (const [id, save] of Object.entries({
    unseen: () => rebaseFields(opened, edited, stored, "unseen"),
    // For the first row `followSaved` keeps `a` as the opened value, because the user has edited
    // that text as well. Saving `Mine` over `Theirs` is thus still a conflict, though the form has
    // loaded the stored record.
    loaded: () => rebaseFields(followSaved(opened, edited, stored), loaded, stored, "loaded"),
  })) {
    expect(save, id).toThrow("This has been changed");
    // The same save passes the second time, since the first has marked its conflicts as announced.
    // The two ids keep the unseen save from using up the warning of the loaded one.
    expect(save(), id).toEqual(loaded);
  }
});

// These stored values differ from the opened ones without being a conflict: ` a ` equals `a` once
// trimmed, 5 equals `5` as a text, and fields that only the stored record has aren't compared. An
// entry that the user removes, or a switch, never conflicts.
test.each<[what: string, opened: unknown, mine: unknown, stored: unknown]>([
  ["spaces are removed", " a ", "b", "a"],
  ["numbers become texts", 5, 6, "5"],
  ["defaults are left out", "default", "b", undefined],
  ["records get further fields", write("a"), write("b"), [{ id: 0, text: "a ", required: false }]],
  ["formatted texts get further fields", [paragraph("a")], [paragraph("b")], [{ ...paragraph("a"), align: null }]],
  ["the other's switch is the same", { a: false, b: false }, { a: true, b: false }, { a: true, b: true }],
  ["only one has reordered", write("a", "b"), [...write("a", "b"), { text: "c" }], write("a", "b").toReversed()],
  ["an entry is removed that has changed", write("a", "b"), write("a"), write("a", "Theirs")],
])("nobody is warned when %s", (_, field, mine, stored) => {
  expect(() => rebaseFields({ field }, { field: mine }, { field: stored }, "quiet")).not.toThrow();
});

test("what others have changed is announced together, and what the user leaves alone isn't", () => {
  const save = (...mine: string[]) =>
    rebaseFields({ fields: write("a", "b", "c") }, { fields: write(...mine) }, { fields: write("x", "x", "x") }, "all");
  // The user's third text is what is stored already, so it needs no choice between two versions.
  // The first two are untouched and simply become `x`.
  expect(() => save("a", "b", "x")).not.toThrow();
  expect(() => save("a", "Mine", "Mine")).toThrow("This has been changed");
  expect(() => save("a", "Mine", "Mine")).not.toThrow();
  // Each conflict is remembered by itself, so a save with just one of the two announced above
  // passes, too.
  expect(() => save("a", "Mine", "x")).not.toThrow();
});

test.each<[what: string, opened: unknown, sent: unknown, edited: unknown, stored: unknown]>([
  ["a text", "a", "b ", "c", "b"],
  ["a list's record", write("a"), write("b"), write("c"), write("b")],
  ["a map's new entry", { a: "first" }, { a: "first", b: "last" }, { a: "first", b: "x" }, { a: "first", b: "last" }],
  ["a new record", [a], [a, { text: "b" }], [a, { text: "c" }], [a, b]],
])(
  "after a lost response, %s is edited further without a warning, and replaced",
  (what, field, sent, edited, stored) => {
    const save = (mine: unknown, current: unknown) =>
      rebaseFields({ field }, { field: mine }, { field: current }, `lost ${what}`);
    // The stored value is still the opened one, so this can't conflict, and what it sends is noted
    // as an attempt.
    save(sent, field);
    // A refused attempt in between was never stored.
    save("refused", stored);
    // Attempts add up while the opened value stays the same, so `b ` is still known after
    // `refused`. The stored `b` is then the user's own, and `c` replaces it unannounced.
    expect(save(edited, stored)).toEqual({ field: edited });
  },
);

test("an entry that a colleague adds after a lost response stays", () => {
  const save = (field: object, stored: object) => rebaseFields({ field: {} }, { field }, { field: stored }, "added");
  save({ mine: 1 }, {});
  // The key `theirs` was never sent, so the stored map isn't taken for the user's own attempt. If
  // it were, the edited map would replace it whole and `theirs` would be lost.
  expect(save({ mine: 1, other: 2 }, { mine: 1, theirs: 3 })).toEqual({ field: { mine: 1, other: 2, theirs: 3 } });
});
