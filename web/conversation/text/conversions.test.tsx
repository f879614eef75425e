/*
 * Checks the text helpers of this folder and the age format with small tables of input and
 * expected output, plus one test for choosing a chat's agent.
 */
import { isValidElement } from "react";
import { expect, test } from "vitest";
import { formatAge } from "@/foundation/format/relative-time";
import { sampleAgent, sampleSummary, sampleThread } from "@/testing/sample-chats";
import { getChatAgent } from "./chat-agent";
import { markdownToPlainText, type PlainTextOptions } from "./markdown-to-plain-text";
import { parseHighlightedText } from "./parse-highlighted-text";

// The second list item becomes 4 because numbering starts at the list's own 3. The mail link stays
// bare, as its URL is just its text behind "mailto:".
test.each<[string, PlainTextOptions, string]>([
  ["**a**\n\n3. b\n4. c", {}, "a\n3. b\n4. c"],
  ["a\n\nb", { keepParagraphBreaks: true }, "a\n\nb"],
  ["[x](https://a.com) <me@a.com>", { linkFormat: "text-and-url" }, "x (https://a.com) me@a.com"],
  ["<p>a</p> <p>b<script>c</script></p>", { stripHtml: true }, "a\nb"],
  ['<p hidden>a</p><p style="display: none">b</p><p>c</p>', { stripHtml: true }, "c"],
  ["a <em>b</em> <i>c</i>", { stripHtml: true, keepTags: ["em"] }, "a <em>b</em> c"],
])("converts %j to plain text", (markdown, options, text) => {
  expect(markdownToPlainText(markdown, options)).toBe(text);
});

// The query's open parenthesis would break the pattern if it weren't escaped, and "party" stays
// unmarked because "art" has letters around it there. In the second case the tags in the text win
// over the query.
test.each([
  ["Art at the party", "art (", "[Art] at the party"],
  ["a <highlight>b</highlight> c", "c", "a [b] c"],
])("marks the matches in %j", (text, query, marked) => {
  const parts = parseHighlightedText(text, query);
  const texts = parts.map((part) => (isValidElement<{ children: string }>(part) ? `[${part.props.children}]` : part));
  expect(texts.join("")).toBe(marked);
});

// Partial units are cut off: 9,000,000 ms is 2.5 hours and gives 2h.
test.each([
  [-30_100, "30s"],
  [-60_000, "1m"],
  [-45 * 86_400_000, "45d"],
  [9_000_000, "2h"],
])("labels a time %i ms from now as %s", (distance, label) => {
  expect(formatAge(Date.now() + distance)).toBe(label);
});

test("a chat without an assignee is shown with the last agent whom the customer saw", () => {
  const users = [
    sampleAgent("ann", { name: "Ann", present: false }),
    sampleAgent("tom", { name: " Tom ", present: false }),
    sampleAgent("sue", { name: "Sue", visibility: "agents" }),
  ];
  // Searched from the end, "gone" has no user and "sue" is visible to agents only, so "tom" is
  // found.
  const last_thread_summary = sampleThread("t1", { user_ids: ["ann", "tom", "sue", "gone"] });
  const summary = sampleSummary("c1", { users, last_thread_summary });
  expect(getChatAgent(summary)).toEqual({ name: "Tom", id: "tom" });
  expect(getChatAgent(summary, "Nobody", false)).toEqual({ name: "Nobody", id: null });
});
