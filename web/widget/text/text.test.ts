/*
 * Follows message text from Markdown to HTML and to plain text, and checks the link rules, the
 * campaign parameters and the word-by-word reveal. Elements are rendered to static markup, so no
 * browser is needed and results are compared as strings. The word tree tests call the render
 * function directly with the state that it changes.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { describe, expect, it } from "vitest";
import { addChatUtmParams } from "./chat-utm-params";
import { isUnsafeHref } from "./link-rules";
import { MarkdownTemplate } from "./MarkdownTemplate";
import { markdownToPlainText } from "./parse-markdown";
import { renderVisibleWords } from "./render-words";
import { completeStreamedMarkdown, parseMarkdownToWordTree } from "./word-tree";

/**
 * Shortens the attributes that links without a `linkComponent` get. A link that lacks one of them
 * shows no " external" and fails its case.
 */
const toHtml = (node: Parameters<typeof renderToStaticMarkup>[0]) =>
  renderToStaticMarkup(node).replaceAll(' target="_blank" rel="nofollow noopener"', " external");

describe("MarkdownTemplate", () => {
  // Each row holds a template, further props and the expected HTML. With a limit of 5, "one " uses
  // four characters, "t" the fifth, and the rest is left out.
  it.each([
    ["**a** _b_ ~~c **d**~~ `e`", {}, "<strong>a</strong> <em>b</em> <del>c <strong>d</strong></del> <code>e</code>"],
    ["[x](JAVASCRIPT:alert(1))", {}, "x"],
    ["[x](<java\tscript:alert(1)>)", {}, "x"],
    ['<a href="data:text/html,x" onclick="y">x</a><img src=x onerror=y><br>z', {}, "x<br/>z"],
    ["[shop](shop.com)", {}, '<a href="https://shop.com" external>shop</a>'],
    ["[mail](a@shop.com)", {}, '<a href="mailto:a@shop.com" external>mail</a>'],
    ["[a.com](https://b.com)", {}, '<a href="https://b.com" external>a.com</a>'],
    [
      "[a.com b.com](https://c.com)",
      {},
      '<a href="https://a.com" external>a.com</a> <a href="https://b.com" external>b.com</a>',
    ],
    [
      "www.my.store http://a.com",
      {},
      '<a href="https://www.my.store" external>www.my.store</a> <a href="http://a.com" external>http://a.com</a>',
    ],
    ["Yes.How many? See readme.txt", {}, "Yes.How many? See readme.txt"],
    ["one\n\n<br>\n\ntwo", {}, "one\n\ntwo"],
    ["one **two** three", { limit: 5 }, "one <strong>t</strong>"],
    ["3. a\n4. b", {}, '<ol start="3"><li>a</li><li>b</li></ol>'],
    ["3. a\n4. b", { preserveLists: true }, "3. a\n4. b"],
  ])("renders %j with %j", (template, props, html) => {
    expect(toHtml(createElement(MarkdownTemplate, { template, ...props }))).toBe(html);
  });

  // All thousand elements must survive, but as siblings once the depth limit is reached. Thirty
  // closing tags in a row would mean that the nesting went on.
  it("nests no elements that are never closed by the thousand", () => {
    const html = toHtml(createElement(MarkdownTemplate, { template: "<em>a".repeat(1000) }));
    expect(html.match(/<em>/g)).toHaveLength(1000);
    expect(html).not.toContain("</em>".repeat(30));
  });

  it("gives plain text with its lists", () => {
    expect(markdownToPlainText("**Sizes**\n\n- S\n- [M](x.com)\n")).toBe("Sizes\n\n- S\n- M");
  });
});

// A leading space, a leading control character and a line break within the scheme, all of which
// browsers ignore.
it.each([" javascript:x", "\u0001DATA:x", "ja\nvascript:x"])("finds %j unsafe", (href) => {
  expect(isUnsafeHref(href)).toBe(true);
});

// The first case keeps "%20" as written and the fragment at the end. The others must come back
// unchanged: a link with its own campaign, another scheme and a text that is no URL.
it.each([
  [
    "https://a.com/?q=a%20b#top",
    "https://a.com/?q=a%20b&utm_medium=chat&utm_campaign=link-shared-in-chat&utm_source=ruxo-app.example&utm_content=shop.com#top",
  ],
  ["https://a.com/?utm_source=x", "https://a.com/?utm_source=x"],
  ["mailto:a@a.com", "mailto:a@a.com"],
  ["not a URL", "not a URL"],
])("adds campaign parameters to %s", (url, expected) => {
  expect(addChatUtmParams(url, "https://shop.com/cart", true)).toBe(expected);
});

describe("the word tree", () => {
  // Made anew for each test, because rendering writes to both collections.
  const options = () => ({ sealed: new Set<number>(), wordKeys: new Map<number, string>() });

  it("renders no element whose words are still hidden", () => {
    const { roots, totalWordCount } = parseMarkdownToWordTree("Pick one:\n\n- red hat\n- blue hat");
    expect(totalWordCount).toBe(6);
    // The visible words are "Pick", "one:" and "red". The second item is reached with none left,
    // so it must not leave an empty bullet.
    const html = toHtml(renderVisibleWords(roots, 3, options())).replace(/<\/?span.*?>/g, "");
    expect(html).toBe("Pick one:<ul><li>red</li></ul>");
  });

  // At first "_b" is plain text with the key "0-w1". Once the emphasis closes, word 1 sits in the
  // second root with the key "1.0-w1", so it is sealed and its entrance doesn't play twice.
  it("seals a word that later Markdown moves into another element", () => {
    const state = options();
    toHtml(renderVisibleWords(parseMarkdownToWordTree("a _b").roots, 2, state));
    toHtml(renderVisibleWords(parseMarkdownToWordTree("a _b c_").roots, 3, state));
    expect([...state.sealed]).toEqual([1]);
  });

  // An unfinished link keeps its label and loses the partial address. An open bold run loses its
  // trailing blank before it is closed, since "**" after a blank closes nothing.
  it.each([
    ["See [the guide](https://a.c", "See the guide"],
    ["It is **very ", "It is **very**"],
    ["It is **done** now", "It is **done** now"],
  ])("completes the chunk %j", (chunk, expected) => {
    expect(completeStreamedMarkdown(chunk)).toBe(expected);
  });
});
