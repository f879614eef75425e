/*
 * Checks that texts which are slow to lay out are cut, split or given places to wrap, and that
 * ordinary ones stay as they are.
 */
import { expect, it } from "vitest";
import { easeLayout, splitForLayout } from "./ease-layout";

it.each([
  ["stacked marks", "\u0301", 8],
  ["tabs", "\t", 20],
])("cuts endless %s, which take seconds to lay out", (_, character, kept) => {
  expect(easeLayout(`a${character.repeat(16_000)}b`)).toBe(`a${character.repeat(kept)}b`);
});

// Each thousandth change of direction makes a cut. Units with one change give ten cuts and 11
// parts, those with two give 21.
it.each([
  ["words", "a א ", 11],
  ["numbers", "א 1 |", 21],
  ["invisible marks", "א\u200E", 11],
  ["lines", "שורה 5\n", 21],
])("splits a text that changes its direction by %s without end", (_, unit, count) => {
  const text = unit.repeat(10_000);
  const parts = splitForLayout(text);
  expect(parts.join("")).toBe(text);
  expect(parts).toHaveLength(count);
  if (unit.endsWith("\n")) expect(parts.every((part) => /\n$|^$/.test(part))).toBe(true);
});

// Each URL holds 900 numbers, so the cuts fall inside URLs, too far from the line's end, and move
// back to where the URL starts.
it("keeps long URLs whole", () => {
  const url = `https://files.example/${"a1".repeat(900)}`;
  const parts = splitForLayout(["קבצים:", url, url, `וגם ${url}`, url].join("\n"));
  expect(parts.join("|").split(url)).toEqual(["קבצים:\n", "\n|", "\nוגם |", "\n|", ""]);
});

it("lets endless words wrap, and leaves ordinary long texts alone", () => {
  expect(easeLayout("ب".repeat(1000)).split("\u200B")).toHaveLength(11);
  // A tone mark stays with its letter.
  expect(
    easeLayout(`${"ก".repeat(500)}\u0E48${"ข".repeat(600)}`)
      .split("\u200B")
      .map(({ length }) => length),
  ).toEqual([501, 500, 100]);
  const text =
    "Xin chào, e\u0302\u0301 — שָׁלוֹם، السلام عليكم\t漢字 สวัสดีครับ ".repeat(100) + "שלום, עולם!\n".repeat(20_000);
  expect(easeLayout(text)).toBe(text);
  // The 20,000 Hebrew lines count as one run, since spaces, punctuation and line breaks don't end
  // it.
  expect(splitForLayout(text)).toEqual([text]);
});
