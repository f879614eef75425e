/*
 * Checks where a long document is cut and which link definitions each part receives.
 */
import { expect, test } from "vitest";
import { cutMarkdown } from "./cut-markdown";

/**
 * Measures size in lines that aren't empty, and trims the parts because cuts leave empty lines
 * behind.
 */
const cut = (markdown: string, maxLines: number) =>
  cutMarkdown(markdown, (part) => part.split("\n").filter(Boolean).length <= maxLines).map((part) => part.trim());

// Numbered items are no places to cut, so that list stays whole with 4 lines against a limit of 3.
test.each([
  ["a document that fits", "# a\n\nb", 2, ["# a\n\nb"]],
  ["at headings and paragraphs", "# a\nb\n# c\n\nd", 2, ["# a\nb", "# c\n\nd"]],
  ["around code", "a\n\n```sh\nb\n\n# c\n```\n\nd", 3, ["a", "```sh\nb\n\n# c\n```", "d"]],
  ["around a table", "a\n\n|b|\n|-|\n|c|\n\nd", 2, ["a", "|b|\n|-|\n|c|", "d"]],
  ["around a list", "a\n\n1. b\n\n   c\n\n2. d\n\ne", 3, ["a\n\n1. b\n\n   c\n\n2. d", "e"]],
  ["inside a list that is too long", "- a\n- b\n  - c\n- d", 3, ["- a", "- b\n  - c\n- d"]],
])("cuts %s", (_, markdown, maxLines, parts) => {
  expect(cut(markdown, maxLines)).toEqual(parts);
});

// Labels match in any case. The second part already holds both definitions, so none is added.
test("each part gets the links that it refers to", () => {
  const markdown = "[One] [a][x].\n\nTwo.\n\n[one]: /1\n[X]: /x";
  expect(cut(markdown, 3)).toEqual(["[One] [a][x].\n\n\n[one]: /1\n\n[X]: /x", "Two.\n\n[one]: /1\n[X]: /x"]);
});
