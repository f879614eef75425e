import { isValidElement } from "react";
import { expect, test } from "vitest";
import { markdownToPlainText, type PlainTextOptions } from "./markdown-to-plain-text";
import { parseHighlightedText } from "./parse-highlighted-text";

test.each<[string, PlainTextOptions, string]>([
  ["**a**\n\n3. b\n4. c", {}, "a\n3. b\n4. c"],
  ["a\n\nb", { keepParagraphBreaks: true }, "a\n\nb"],
  ["[x](https://a.com) <me@a.com>", { linkFormat: "text-and-url" }, "x (https://a.com) me@a.com"],
  ["<p>a</p> <p>b<script>c</script></p>", { stripHtml: true }, "a\nb"],
  ["a <em>b</em> <i>c</i>", { stripHtml: true, keepTags: ["em"] }, "a <em>b</em> c"],
])("converts %j to plain text", (markdown, options, text) => {
  expect(markdownToPlainText(markdown, options)).toBe(text);
});

test.each([
  ["Art at the party", "art (", "[Art] at the party"],
  ["a <highlight>b</highlight> c", "c", "a [b] c"],
])("marks the matches in %j", (text, query, marked) => {
  const parts = parseHighlightedText(text, query);
  const texts = parts.map((part) => (isValidElement<{ children: string }>(part) ? `[${part.props.children}]` : part));
  expect(texts.join("")).toBe(marked);
});
