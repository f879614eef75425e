/*
 * Checks how footnotes are numbered, moved to the end and left alone in code. Without any
 * definition the text comes back untouched, even its "\r\n".
 */
import { expect, test } from "vitest";
import { gatherFootnotes } from "./gather-footnotes";

test.each([
  ["without footnotes", "a [^1] b\r\nc", "a [^1] b\r\nc"],
  [
    "by their first reference",
    "a[^y] b[^X] c[^y]\n\n[^x]: X\n[^y]: Y\n[^unused]: Z",
    "a\\[1\\] b\\[2\\] c\\[1\\]\n\n## Footnotes\n\n\\[1\\] Y\n\n\\[2\\] X",
  ],
  [
    "with all their lines",
    "a[^1]\n[^1]: one\ntwo\n\n    three\n- b\n\nc",
    "a\\[1\\]\n\n- b\n\nc\n\n## Footnotes\n\n\\[1\\] one\ntwo\n\nthree",
  ],
  [
    "that refer to others",
    "a[^1]\n\n[^2]: two\n\n[^1]: one[^2]",
    "a\\[1\\]\n\n## Footnotes\n\n\\[1\\] one\\[2\\]\n\n\\[2\\] two",
  ],
  [
    "but not in code",
    "a[^1] `[^1]` \\[^1]\n```\n[^1]: b\n```\n\n[^1]: one",
    "a\\[1\\] `[^1]` \\[^1]\n```\n[^1]: b\n```\n\n## Footnotes\n\n\\[1\\] one",
  ],
])("gathers footnotes %s", (_, markdown, expected) => {
  // A moved definition leaves empty lines behind. Runs of them are collapsed, so their exact
  // number isn't tested.
  expect(gatherFootnotes(markdown).replace(/\n{3,}/g, "\n\n")).toBe(expected);
});
