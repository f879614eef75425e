/*
 * Pins down where search marks may go in markdown: on visible words, but not inside code, tags,
 * character references or URLs.
 */
import { expect, test } from "vitest";
import { highlightMarkdown, splitHighlightableSegments } from "./highlight-markdown";

// The query has blanks around it to show that they don't count. In the last row "returns" stays
// unmarked because the text brings marks of its own.
test.each([
  ["Free returns, and **Returns** by post", "Free <mark>returns</mark>, and **<mark>Returns</mark>** by post"],
  ["`returns` and ```\nreturns\n```", "`returns` and ```\nreturns\n```"],
  ["<b title='returns'>returns</b> &returns;", "<b title='returns'><mark>returns</mark></b> &returns;"],
  [
    "[returns](https://shop.test/returns) or https://shop.test/returns",
    "[<mark>returns</mark>](https://shop.test/returns) or https://shop.test/returns",
  ],
  ["<highlight>Our</highlight> returns", "<mark>Our</mark> returns"],
])("marks the words of %j where that breaks nothing", (text, marked) => {
  expect(highlightMarkdown(text, " returns ")).toBe(marked);
});

test("takes a query as it was typed", () => {
  expect(highlightMarkdown("1+1 (approx.)", "(approx.) 1+1")).toBe("<mark>1+1</mark> <mark>(approx.)</mark>");
  expect(highlightMarkdown("Text", "  ")).toBe("Text");
});

// The tag, the code and the closing tag cover 2–5, 5–8 and 8–12; each starts where the last ends,
// so they form one segment.
test("covers the text without gaps, and joins protected spans that touch", () => {
  const segments = splitHighlightableSegments("a <i>`b`</i> c");
  expect(segments.map(({ text, shouldHighlight }) => [text, shouldHighlight])).toEqual([
    ["a ", true],
    ["<i>`b`</i>", false],
    [" c", true],
  ]);
  expect(splitHighlightableSegments("")).toEqual([{ text: "", shouldHighlight: true, startIndex: 0, endIndex: 0 }]);
});
