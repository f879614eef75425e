import { expect, onTestFinished, test } from "vitest";
import { normalizeMailLink } from "@/conversation/ticket-text/normalize-mail-link";
import { sanitizeEmailPage } from "@/conversation/ticket-text/sanitize-email-html";
import { prepareEmailHtml } from "./email-html";

const QUOTE = '<blockquote type="cite">On 8 Dec 2026, Tom wrote: Earlier</blockquote>';

test.each([
  ["a quote at the end", `New<br>${QUOTE}`, "New"],
  ["no quote with an answer below", `Hi${QUOTE}New`, undefined],
  ["no quote that is all there is", QUOTE, undefined],
])("folds %s", (_, source, visible) => {
  const { html, quotedHtml } = prepareEmailHtml(source);
  if (visible) expect({ html, quotedHtml }).toEqual({ html: visible, quotedHtml: expect.stringContaining("Earlier") });
  else expect({ html, quotedHtml }).toEqual({ html: source, quotedHtml: undefined });
});

test("inline images get their URL, which can't break out of the attribute; a deleted one leaves its name", () => {
  const { html } = prepareEmailHtml('<img src="cid:a"><img src="cid:b">', [
    { cid: "a", name: "a.png", url: 'https://x.example/a" onerror="alert(1)' },
    { cid: "b", name: "b.png", url: "", removed: true },
  ]);
  expect(html).toBe('<img src="https://x.example/a&quot; onerror=&quot;alert(1)">[b.png]');
});

test.each([
  ["replaces the document's members", '<img name="body"><img name="createRange"><img name="createElement">'],
  [
    "replaces a form's members",
    '<form color="red" style="position:fixed"><input name="getAttribute"><input name="style"></form>',
  ],
  ["changes when parsed again", "<form><math><mtext></form><form><mglyph><style></math><input><iframe></iframe>"],
  ["animates a link's target", '<svg><a><set attributeName="href" to="javascript:alert(1)"/><text>Go</text></a></svg>'],
  [
    "is editable by style",
    '<p style="-webkit-user-modif\\79:read-write!important;-webkit-app-region:drag">Password</p>',
  ],
  ["takes over the page's tab order", '<p tabindex="1" role="alertdialog">Sign in</p>'],
])("hostile HTML that %s is harmless, also as an original", (_, attack) => {
  const source = `<p>Hello</p>${attack}`;
  const { html } = prepareEmailHtml(source + QUOTE, [], { toDark: true });
  for (const shown of [html, sanitizeEmailPage(source)]) {
    expect(shown).toContain("Hello");
    expect(shown).not.toMatch(/<(form|input|iframe|set)|name=|user-modif|app-region|tabindex|role=/);
  }
});

test("a frameset, which could show any site, leaves nothing", () => {
  const source = '<frameset><frame src="https://evil.example/"></frameset>';
  expect(prepareEmailHtml(source).hasContent).toBe(false);
  expect(sanitizeEmailPage(source)).not.toContain("evil");
});

const box = (style: string, content: string) => `<div style="${style}">${content}</div>`;

/** Boxes inside each other, so that the work doubles with each. */
const nest = (style: string, depth: number) =>
  Array.from({ length: depth }).reduce<string>((content) => box(style, content), "word ".repeat(300));

test.each([
  ["columns", nest("columns:2", 12)],
  ["rows", nest("display:flex;float:left;padding:1%;height:50%", 60)],
  ["proportions", nest("aspect-ratio:1;width:100%;padding:1%", 90)],
  ["too many boxes", nest("display:inline-block", 400)],
  ["cells over thousands of columns", `<table>${"<td colspan=1000 rowspan=65534>a".repeat(360)}</table>`],
  ["running texts", "<marquee>a</marquee>".repeat(700)],
  ["letters that change their direction", "a&#1488;".repeat(50_000)],
  ["such letters over many elements", "<b>aאaאaאaאaאa</b>".repeat(6000)],
  ["such letters over blocks within a line", '<p style="display:inline">aאaאaאaאaא</p>'.repeat(6000)],
  ["such letters and a style sheet", `<style>p { displ\\61y: inline }</style>${"<p>aאaאaאaאaא</p>".repeat(6000)}`],
  ["numbers and a style sheet", `<style>p { direction: r\\74l }</style><p>${"1 | ".repeat(50_000)}`],
  ["numbers among right-to-left letters", `<p dir="rtl">${"1 | ".repeat(50_000)}</p>`],
  ["marks over many elements", `a${`<i></i>${"&#769;".repeat(9)}`.repeat(6000)}`],
  ["an endless bullet", `<li style="list-style-type:'${"aא".repeat(50_000)}'">a`],
  ["an endless name of an image", `<img src="cid:a" alt="${"aא".repeat(50_000)}">`],
  ["a style sheet", `<style>div { columns: 2 !important }</style>${nest("color:red", 12)}`],
])("an e-mail of %s is laid out at once, also as an original", (_, source) => {
  const { html } = prepareEmailHtml(source);
  for (const shown of [html, sanitizeEmailPage(source) ?? ""]) {
    const page = document.body.appendChild(document.createElement("div"));
    const start = performance.now();
    page.innerHTML = shown;
    expect(page.offsetHeight).toBeGreaterThanOrEqual(0);
    expect(performance.now() - start).toBeLessThan(1000);
    page.remove();
  }
});

test("a direction is overridden once, but not thousands of times, which takes seconds to paint", () => {
  const overridden = '<bdo dir="rtl">abc def</bdo>';
  expect(prepareEmailHtml(overridden).html).toBe(overridden);
  expect(prepareEmailHtml(`${overridden} lmnopq `.repeat(12_000)).hasContent).toBe(false);
});

test.each([
  [
    "rows in Hebrew",
    "<tr><td><s>הזמנה 5, עץ זית, 10 ₪</s></td><td>בוטלה ביום 3 במרץ</td></tr>",
    "<table><tbody>$</tbody></table>",
  ],
  ["sentences in Arabic", "<p>وصل <b>الطلب</b> رقم 5 من Olive Trees. شكرا لك!</p>", "$"],
  ["lines in Arabic", "<s>الطلب رقم 5</s> أشجار الزيتون 10 ريال<br>", '<div dir="rtl">$</div>'],
])("thousands of %s look as they were written", (_, line, email) => {
  const source = email.replace("$", line.repeat(3000));
  expect(prepareEmailHtml(source).html === source).toBe(true);
});

test.each([
  ["English", "Order <b>A</b> 12 was sent on 3 March for $<b>9</b>.99, and has arrived."],
  ["Hebrew", "הזמנה <b>א</b> 12 נשלחה ביום 3 במרץ במחיר $<b>9</b>.99, והגיעה ליעדה."],
])("a long e-mail in %s keeps each space between its words and numbers", (_, line) => {
  const { html } = prepareEmailHtml(`<p>${line}</p>`.repeat(3000));
  const shown = document.createElement("div");
  shown.innerHTML = html;
  document.body.append(shown);
  onTestFinished(() => shown.remove());
  getSelection()?.selectAllChildren(shown);
  const copied = String(getSelection()).trim();
  expect([...new Set(copied.split("\n\n"))]).toEqual([line.replace(/<.+?>/g, "")]);
});

test.each([
  ["in a short e-mail", `<p>Sale${"&#847;".repeat(20)}</p>`],
  ["over several elements", `<p>${"Spring sale ".repeat(100)}</p>${`<i>${"&#847;".repeat(6)}</i>`.repeat(2)}`],
])("marks that fill up the preview %s leave its formatting", (_, source) => {
  expect(prepareEmailHtml(`${source}<b>Today</b>`).html).toContain("<b>Today</b>");
});

test("an e-mail keeps the looks of a letter, with its rows beside each other", () => {
  const look = "color: red; width: 50%; display: inline-block;";
  expect(prepareEmailHtml(`<b style="${look} position: fixed; padding: 4px 9999px">a</b>`).html).toBe(
    `<b style="${look} padding-top: 4px; padding-bottom: 4px;">a</b>`,
  );
  const share = "width: 33.3333%; line-height: 1.42857;";
  expect(prepareEmailHtml(`<b style="${share} padding: 0 5%; margin-top: 1000000px">a</b>`).html).toBe(
    `<b style="${share} padding: 0px 5cqw;">a</b>`,
  );
  expect(prepareEmailHtml(box("border-image: linear-gradient(red, blue) 1", "a")).html).not.toContain("gradient");
  const row = document.body.appendChild(document.createElement("div"));
  row.innerHTML = prepareEmailHtml(box("display:flex", "<div>Total</div><p style='display:flex'>€20</p>")).html;
  expect(row).toHaveTextContent("Total €20");
  expect(row.querySelector("p")?.offsetLeft).toBeGreaterThan(row.offsetLeft + 30);
  row.remove();
  const page = sanitizeEmailPage(
    '<style>@media print { p { color: red; columns: 2 } } b::after { content: "</style>" }',
  );
  expect(page).toContain("p { color: red; }");
  expect(page).not.toContain("columns");
});

test("an e-mail that was written for a window of its own fits a narrow column, its images in proportion", () => {
  const column = document.body.appendChild(document.createElement("div"));
  column.style.width = "330px";
  column.innerHTML = prepareEmailHtml(
    `<table width="600" style="width:600px;min-width:600px"><tr><td width="380">Olive tree</td><td width="220">$48.00</td></tr></table>
    <img style="max-width:600px;width:6.5in;height:3.25in"><img style="max-width:100%" width="600" height="2">
    <center style="width:600px;min-width:600px">Thank you</center>
    <table><tr><td><div style="width:306px">Olive tree</div></td><td><div style="width:200px">$48.00</div></td></tr></table>
    <table><tr>${'<td style="min-width:120px">Olive tree</td>'.repeat(2)}<td><p style="width:180px">$48.00</p></td></tr></table>`,
  ).html;
  expect(column.scrollWidth).toBe(330);
  expect([...column.querySelectorAll("img")].map(({ width, height }) => [width, height])).toEqual([
    [330, 165],
    [330, 1],
  ]);
  column.remove();
});

test("a row of thousands of cells is fitted at once", () => {
  const start = performance.now();
  prepareEmailHtml(`<table><tr>${"<td width=400>Olive tree</td>".repeat(4000)}</tr></table>`);
  expect(performance.now() - start).toBeLessThan(2000);
});

test("in the dark theme pale lines become dark, and a line with the colour of its text keeps that", () => {
  const { html } = prepareEmailHtml(`<p style="border-top:1px solid #eee;border-left:1px solid">a</p>`, [], {
    toDark: true,
  });
  const paragraph = document.body.appendChild(document.createElement("div"));
  paragraph.innerHTML = html;
  const { borderTopColor, borderLeftColor, color } = getComputedStyle(paragraph.firstElementChild as Element);
  expect(Number(/oklch\(([\d.]+)/.exec(borderTopColor)?.[1])).toBeLessThan(0.45);
  expect(borderLeftColor).toBe(color);
  paragraph.remove();
});

test("the content keeps the direction and the colours of its body, in the quote too", () => {
  const { html, quotedHtml, hasOwnColors } = prepareEmailHtml(
    `<body dir="rtl" bgcolor="#111111" text="#ffffff" style="position:fixed;width:9px"><p>שלום</p>${QUOTE}</body>`,
  );
  for (const part of [html, quotedHtml]) {
    expect(part).toMatch(/^<div dir="rtl" style="background-color: rgb\(17, 17, 17\); color: rgb\(255, 255, 255\);/);
    expect(part).not.toContain("fixed");
  }
  expect(hasOwnColors).toBe(true);
  expect(prepareEmailHtml('<body bgcolor="white">Hi</body>').html).toBe("Hi");
});

test("a link tells the whole host that it leads to, whatever title it was given", () => {
  const host = `https://birchandbloom.example.${"a".repeat(60)}.evil.example`;
  expect(
    prepareEmailHtml(`<a href="${host}/${"b".repeat(99)}" title="birchandbloom.example">Log in</a>`).html,
  ).toContain(`title="${host}/${"b".repeat(59)}…"`);
});

test("an e-mail of thousands of one-letter lines is shown as plain text, a long one of short lines isn't", () => {
  expect(prepareEmailHtml("<p>a</p>".repeat(8000)).hasContent).toBe(false);
  expect(prepareEmailHtml("<p>Thank you</p>".repeat(4000)).hasContent).toBe(true);
});

test("an e-mail whose formatting would be opened again thousands of times isn't parsed", () => {
  const formatting = Array.from({ length: 600 }, (_, at) => `<b a=${at}>`).join("");
  const start = performance.now();
  expect(prepareEmailHtml(formatting + "<li>x".repeat(20_000)).hasContent).toBe(false);
  // It is closed in the end, but too late.
  expect(prepareEmailHtml(`<p>${formatting}${"<p>x".repeat(600)}${"</b>".repeat(600)}`).hasContent).toBe(false);
  expect(performance.now() - start).toBeLessThan(2000);
  expect(prepareEmailHtml(`<font>Hello${"<p>x</p>".repeat(900)}`).hasContent).toBe(true);
});

test("an e-mail of nothing but styles and blanks has no content", () => {
  expect(prepareEmailHtml("<div><style>p{}</style><p>&nbsp;</p></div>").hasContent).toBe(false);
});

test.each([
  ["https://bank.example@evil.example/a?b#c", "https://evil.example/a?b#c"],
  ["https://me:secret@x.example/", "https://me:secret@x.example/"],
  ["tel:+44 113 496", "tel:+44113496"],
  ["javascript:%0Aalert(1)", undefined],
  ["/app/logout", undefined],
  ["", undefined],
])("the link %s becomes %s", (address, url) => expect(normalizeMailLink(address)).toBe(url));
