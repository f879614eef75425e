/*
 * Renders texts in a browser and checks what reaches the page: which elements, attributes and URLs
 * survive, how words are marked and what custom renderers receive. The later tests set a boundary
 * from both sides: texts made of little but marks must come out unformatted and quickly, while
 * long but ordinary ones must still be formatted.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { RichText } from "./RichText";

async function renderText(text: string) {
  const { container } = await render(<RichText>{text}</RichText>);
  return container;
}

test("elements that aren't allowed leave only their content", async () => {
  const container = await renderText(
    "<u>one</u> <span>two</span> <del>three</del> <b>four</b><script>five()</script><img src=x onerror=alert(1)>",
  );
  // The script goes together with its content, whereas span and del leave their text behind.
  expect(container.textContent).toBe("one two three four");
  // del passes the allowlist, but its renderer returns only the children; b is rendered as strong.
  expect([...container.querySelectorAll("p *")].map((element) => element.tagName)).toEqual(["U", "STRONG"]);
});

// The second text has both a br and a newline, which must make one break and not two.
test.each(["one<br>two", "one<br>\ntwo", "one  \ntwo", "one\ntwo"])("%j has two lines", async (text) => {
  // biome-ignore lint/performance/useDomNodeTextContent: only what is shown has lines.
  expect((await renderText(text)).innerText.trim()).toBe("one\ntwo");
});

test("nothing but a URL and a list's start reaches the page", async () => {
  const container = await renderText(
    '<a href="https://example.com" style="position:fixed" id="root" class="x" onclick="f()">link</a>\n\n' +
      '<ol start="3" style="position:fixed" id="y"><li class="z">item</li></ol>',
  );
  // Classes are left out because the renderers add their own; the last check makes sure that none
  // comes from the text.
  const attributes = [...container.querySelectorAll("a, ol, li")].map((element) =>
    element.getAttributeNames().filter((name) => name !== "class"),
  );
  // target and rel come from the link's renderer, and href and start are all that is kept of the
  // source.
  expect(attributes).toEqual([["target", "rel", "href"], ["start"], []]);
  expect(container.querySelector(".x, .z")).toBeNull();
});

test.each([
  ["[text](https://example.com/a)", "https://example.com/a"],
  ["[text](mailto:anna@example.com)", "mailto:anna@example.com"],
  ["[text](tel:+48123)", "tel:+48123"],
  ["[text](sms:+48123)", "sms:+48123"],
  ["[text](javascript:alert(1))", undefined],
  ['<a href="java&#10;script:alert(1)">text</a>', undefined],
  ["[text](file:///etc/passwd)", undefined],
  ["[text](slack://open)", undefined],
  ["[text](data:text/html,x)", undefined],
  ["[text](/settings)", undefined],
  ["[text](//example.com)", undefined],
])("%s", async (text, url) => {
  const container = await renderText(text);
  expect(container.textContent).toBe("text");
  // undefined means that there is no link element at all: one without an href would give null and
  // fail.
  expect(container.querySelector("a")?.getAttribute("href")).toBe(url);
});

test("words are marked wherever that breaks nothing", async () => {
  const text = [
    "Free returns, and **Returns** by post",
    "`returns` or [returns](https://shop.example/returns)",
    "<b title='returns'>returns</b>",
  ].join("\n\n");
  // The i flag lets Returns match too, and the group holds the word to mark.
  const { container } = await render(<RichText marked={/(returns)/gi}>{text}</RichText>);
  const marks = [...container.querySelectorAll("mark")].map((mark) => mark.parentElement?.tagName);
  // The first paragraph gives P and STRONG, the link A and the b element STRONG. The word in
  // inline code isn't marked, nor do the URL and the title add a mark.
  expect(marks).toEqual(["P", "STRONG", "A", "STRONG"]);
  expect(container.querySelector("a")?.href).toBe("https://shop.example/returns");
});

test("custom renderers get list item positions and in-app URLs, but no scripts", async () => {
  const { container } = await render(
    <RichText
      components={{
        // node is the syntax tree's element; JSON leaves out undefined values, so only the
        // position props are compared.
        li: ({ children, ...props }) => <li>{JSON.stringify({ ...props, node: undefined })}</li>,
        a: ({ href }) => <i>{href ?? "nothing"}</i>,
      }}
    >
      {"3. a\n4. b\n\n- c\n\n[x](/settings) [y](javascript:z)"}
    </RichText>,
  );
  // Numbering follows the list's start, so the items of a list from 3 get 3 and 4, while a
  // bulleted list counts from 1. The javascript URL is removed before the renderer runs, which
  // then gets no href.
  expect([...container.querySelectorAll("li, i")].map((element) => element.textContent)).toEqual([
    '{"listIndex":3,"ordered":true}',
    '{"listIndex":4,"ordered":true}',
    '{"listIndex":1,"ordered":false}',
    "/settings",
    "nothing",
  ]);
});

/** Each opens again in every paragraph behind it. */
const DIFFERENT_TAGS = Array.from({ length: 600 }, (_, at) => `<b a=${at}>`).join("");

// Covers deep nesting as well as long flat repetition, and some shapes in two sizes, so that the
// smaller one is held to the same result.
test.each([
  "> ".repeat(4000),
  "1. ".repeat(4000),
  "a**".repeat(5000),
  "- a\n".repeat(4000),
  "a]".repeat(8000),
  "> a\n\n".repeat(3000),
  Array.from({ length: 150 }, (_, depth) => `${"\t".repeat(depth)}- a`).join("\n"),
  // Elements nested as deep as this crash the page.
  "<pre>".repeat(3000),
  "<pre>".repeat(1500),
  DIFFERENT_TAGS + "<p>x".repeat(2000),
  DIFFERENT_TAGS + "<p>x".repeat(1000),
  `${">".repeat(20)} a\n\n`.repeat(500),
])("a text of marks alone is shown as it was written: %.6s…", async (text) => {
  const start = performance.now();
  const container = await renderText(text);
  // Formatting would consume the marks, so equality with the source shows that the plain fallback
  // was used.
  expect(container.textContent).toBe(text);
  expect(performance.now() - start).toBeLessThan(2000);
});

// The counterpart of the test above: repetitive texts as people write them. The thread nests
// quotes up to 10 deep over 200 lines, and the listing has tags inside a code block.
test.each([
  [
    "a price table in HTML",
    `<ul>\n${"<li><b>Plant</b> <a href='https://shop.example'>$5</a></li>\n".repeat(150)}</ul>`,
  ],
  [
    "a code listing",
    `\`\`\`ts\n${"const plants: Map<string, <b>> = [a && b, `*c*`];\n".repeat(250)}\`\`\`\n\n**Done**`,
  ],
  [
    "a mail thread",
    `**Hi**\n\n${Array.from({ length: 10 }, (_, at) => `${"> ".repeat(at + 1)}Some old reply\n`.repeat(20)).join("")}`,
  ],
  ["a long article", `## Plants\n\n${"They need **water**, and *light*.\n\n- Ivy\n- Fern\n\n".repeat(200)}`],
])("%s is formatted", async (_, text) => {
  // Each text has something in bold, and the plain fallback would contain no strong element.
  expect((await renderText(text)).querySelector("strong")).not.toBeNull();
});

test("a text that is longer than most is formatted all the same", async () => {
  const links = "- [**A** plant](https://shop.example/some_long_name?a=1&b=2)\n".repeat(300);
  const container = await renderText(`${links}\n${"> Some *old* reply\n\n".repeat(200)}`);
  // Counting all 300 shows that the text was formatted to the end of the list, not just in part.
  expect(container.querySelectorAll("li a strong")).toHaveLength(300);
});
