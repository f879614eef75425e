/*
 * Drives the ticket editor through pastes, key commands, links, undo and signatures, and compares
 * the resulting Slate node tree with a complete expected document. The small builders at the top
 * make both the starting blocks and the expected ones, and the paste helper hands the editor a
 * browser DataTransfer. Slate collects the operations of one tick as a single change, so tests
 * that check undo steps await a promise wherever a new change has to begin. Only the last test
 * renders the editor; the others work on the editor object alone.
 */
import { Editor, type Node, Transforms } from "slate";
import { Editable, Slate } from "slate-react";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { sleep } from "@/foundation/async/promise-utils";
import type { RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
import { findUnusedAttachments } from "./attachments/inline-attachments";
import { createTicketEditor } from "./create-ticket-editor";
import { toggleList, toggleMark } from "./formatting/formats";
import { cancelNewLink, saveLink, toggleLink } from "./links/with-links";
import { insertTicketSignature, isDocumentEmpty, removeTicketSignature } from "./signature-block";

/**
 * Strings become plain text leaves, so a marked text or an inline element has to be passed as an
 * object: block("paragraph", "a") gives { type: "paragraph", children: [{ text: "a" }] }.
 */
const block = (type: RichTextElement["type"], ...children: (string | RichTextElement["children"][number])[]) => ({
  type,
  children: children.map((child) => (typeof child === "string" ? { text: child } : child)),
});
const p = (...children: Parameters<typeof block>[1][]) => block("paragraph", ...children);
/** A list's paragraph as Word copies it. */
const wordItem = (label: string, text: string) =>
  `<p class=MsoListParagraph style='mso-list:l0 level1 lfo1'><![if !supportLists]><span style='font-family:Symbol'><span style='mso-list:Ignore'>${label}<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp; </span></span></span><![endif]>${text}<o:p></o:p></p>\n`;
/**
 * Slate keeps a text node on both sides of an inline element, which is why expected paragraphs
 * read p("", link(...), "") even where nothing stands beside the link.
 */
const link = (url: string, text = url) => ({ ...block("link", text), url });
/**
 * An item holds its text directly, without a paragraph inside, and lists stay one level deep: a
 * nested list is expected as further items of the outer one.
 */
const list = (...items: string[]) => block("bulleted-list", ...items.map((item) => block("list-item", item)));

/** With the caret at the end. */
function openEditor(...blocks: RichTextElement[]) {
  // The blocks are assigned rather than inserted, so they leave nothing in the undo history, and
  // undoing everything in a test leads back to exactly these blocks.
  const editor = createTicketEditor();
  editor.children = blocks;
  Transforms.select(editor, Editor.end(editor, []));
  return editor;
}

function paste(editor: Editor, contents: Record<string, string>, files: File[] = []): void {
  const data = new DataTransfer();
  for (const [type, text] of Object.entries(contents)) data.setData(type, text);
  for (const file of files) data.items.add(file);
  editor.insertData(data);
}

/**
 * The encoding Slate uses for its own clipboard: encodeURIComponent comes first because btoa
 * accepts only Latin-1 characters. It lets a test paste nodes of any shape, including URLs and
 * properties the editor has to reject.
 */
const asFragment = (nodes: Node[]) =>
  `<p data-slate-fragment="${btoa(encodeURIComponent(JSON.stringify(nodes)))}">x</p>`;

test.each<[string, string, RichTextElement[]]>([
  [
    "marks and line breaks",
    "a<br><b>b <i>c</i></b>",
    [p("a\n", { text: "b ", bold: true }, { text: "c", bold: true, italic: true })],
  ],
  ["style rules", "<table><style>td{color:red}</style><tr><td>1</td><td>2</td></tr></table>", [p("1 2 ")]],
  ["cells that are paragraphs", "<table><tr><td><p>1</p></td><td><p>2</p></td></tr></table>", [p("1 2 ")]],
  ["text beside blocks", "<div>one<p>two</p>\n three</div>", [p("one"), p("two"), p(" three")]],
  ["nested lists", "<p>a</p><ul>\n<li>b<ul><li>c</li></ul></li></ul>", [p("a"), list("b", "c")]],
  [
    "marks that are styles",
    '<b style="font-weight:normal"><span style="font-weight:700">a</span><span style="font-style:italic">b</span></b>',
    [p({ text: "a", bold: true }, { text: "b", italic: true })],
  ],
  ["Word's bullets", `<p>a</p>${wordItem("·", "b")}${wordItem("o", "c")}<p>d</p>`, [p("a"), list("b", "c"), p("d")]],
  [
    "Word's numbers",
    `${wordItem("1.", "a")}${wordItem("2.", "b")}<p>c</p>${wordItem("3.", "d")}`,
    [{ ...list("a", "b"), type: "numbered-list" }, p("c"), p("3.\u00a0\u00a0 d")],
  ],
  ["preformatted text", "<pre>a\n  b</pre>", [p({ text: "a\n  b", code: true })]],
  ["a script link", '<a href="javascript:alert(1)">x</a>', [p("", link("https://", "x"), "")]],
  ["ready-made nodes", asFragment([p("", link("javascript:alert(1)", "x"), "")]), [p("", link("https://", "x"), "")]],
  ["a forged local image", asFragment([p("a", { ...block("image", ""), localImageUrl: "/secret" }, "")]), [p("a")]],
])("pastes HTML with %s", (_name, html, expected) => {
  const editor = openEditor(p(""));
  paste(editor, { "text/html": html });
  expect(editor.children).toEqual(expected);
});

const LIST = "<ul><li>1</li><li>2</li></ul>";

// The caret stands behind the first character, so "ab" is split around what is pasted. A single
// item joins the line as text and gives "a1b", while two items become a list between "a" and "b".
// Inside a list, pasted paragraphs turn into items.
test.each([
  ["a list within a line", p("ab"), [0, 0], LIST, [p("a"), list("1", "2"), p("b")]],
  ["a text with a list within a line", p("ab"), [0, 0], `<p>0</p>${LIST}`, [p("a0"), list("1", "2"), p("b")]],
  ["an item within a line", p("ab"), [0, 0], "<ul><li>1</li></ul>", [p("a1b")]],
  ["paragraphs within a list", list("ab"), [0, 0, 0], `<p>0</p>${LIST}<p>3</p>`, [list("a0", "1", "2", "3b")]],
  ["a list in an empty item", list(""), [0, 0, 0], LIST, [list("1", "2")]],
])("pastes %s, and undoes it in one step", (_name, before, path, html, expected) => {
  const editor = openEditor(before);
  // The minimum is for the empty item, where offset 1 would lie behind the end of the text: "ab"
  // gives 1, "" gives 0.
  Transforms.select(editor, { path, offset: Math.min(1, Editor.string(editor, path).length) });
  paste(editor, { "text/html": html });
  expect(editor.children).toEqual(expected);
  // However many splits and insertions the paste needed, a single undo has to bring back the one
  // starting block.
  editor.undo();
  expect(editor.children).toEqual([before]);
});

test("pasted images go into the text in order, other files don't", () => {
  const editor = openEditor(p("See"));
  // The PDF stands between the two images to show that skipping it doesn't disturb their order.
  const files = ["a.png", "b.pdf", "c.png"].map(
    (name) => new File(["x"], name, { type: name.endsWith("png") ? "image/png" : "application/pdf" }),
  );
  paste(editor, { "text/plain": "ignored" }, files);
  // Shows where the caret is after the paste: behind the last image, so that the agent can type
  // on.
  editor.insertText("!");
  // Matches only the listed properties, since image nodes carry more than a file name. The empty
  // text is the one Slate keeps between two neighbouring inlines.
  expect(editor.children).toMatchObject([
    { children: [{ text: "See" }, { fileName: "a.png" }, { text: "" }, { fileName: "c.png" }, { text: "!" }] },
  ]);
});

test("cells of a spreadsheet are pasted as text, a copied picture as an image", () => {
  // The same picture goes with both pastes, so the HTML beside it decides: a table with text wins
  // over the picture, a lone img element doesn't.
  const picture = new File(["x"], "image.png", { type: "image/png" });
  const editor = openEditor(p(""));
  paste(editor, { "text/html": "<table><tr><td>Olive tree</td><td>48</td></tr></table>" }, [picture]);
  expect(editor.children).toEqual([p("Olive tree 48 ")]);
  paste(editor, { "text/html": '<img src="https://shop.example/a.png" alt="Tree">' }, [picture]);
  expect(JSON.stringify(editor.children)).toContain("localImageUrl");
});

test("a pasted URL becomes a link that a space doesn't extend and that goes with its text", () => {
  const editor = openEditor(p(""));
  paste(editor, { "text/plain": "https://shop.example/a" });
  // Path [0, 1] is the link, between the empty texts [0, 0] and [0, 2]. The caret is put inside
  // its end, where a typed character would normally extend the link.
  Transforms.select(editor, Editor.end(editor, [0, 1]));
  editor.insertText(" ");
  expect(editor.children).toEqual([p("", link("https://shop.example/a"), " ")]);
  // Only the link's text is deleted. The emptied link has to go as well, and the texts around it
  // merge into the single " ".
  Transforms.delete(editor, { at: Editor.range(editor, [0, 1]) });
  expect(editor.children).toEqual([p(" ")]);
});

// A selected text that is a URL itself becomes the link's URL. Any other text, such as "help",
// starts with an empty one.
test.each([
  ["help", ""],
  ["https://shop.example", "https://shop.example"],
])("the link button wraps the selected %s, and unwraps it again", (text, url) => {
  const editor = openEditor(p(text));
  const paths: unknown[] = [];
  Transforms.select(editor, []);
  toggleLink(editor, (path) => paths.push(path));
  expect(editor.children).toEqual([p("", link(url, text), "")]);
  toggleLink(editor, (path) => paths.push(path));
  expect(editor.children).toEqual([p(text)]);
  // The callback reports a newly inserted link only, so the second toggle, which unwraps, adds no
  // path.
  expect(paths).toEqual([[0, 1]]);
});

test.each([
  ["", ""],
  ["Link", "Link"],
])('cancelling a new link made of "%s" leaves only what was typed', (typed, left) => {
  const editor = openEditor(p(typed));
  Transforms.select(editor, []);
  // The link is cancelled from within the callback, while toggleLink is still running, so the
  // document has to be consistent by the time the callback is called.
  toggleLink(editor, () => cancelNewLink(editor));
  expect(editor.children).toEqual([p(left)]);
});

test("a link over several paragraphs gets its URL in each, or is cancelled in each", () => {
  const text = [p("a"), list("b", "c")];
  const editor = openEditor(...text);
  Transforms.select(editor, []);
  toggleLink(editor, () => cancelNewLink(editor));
  expect(editor.children).toEqual(text);

  Transforms.select(editor, []);
  // One path and one label are saved for three links. The URL reaches all of them, but the label
  // "c" must not overwrite the texts "a" and "b".
  toggleLink(editor, (path) => saveLink(editor, path, { url: "https://shop.example", label: "c" }));
  const links = Editor.nodes(editor, { at: [], match: (node) => "url" in node });
  expect([...links].map(([node]) => node)).toEqual(["a", "b", "c"].map((text) => link("https://shop.example", text)));
});

// Enter in an empty item leaves the list. From the middle of "a", "", "b" the item is removed and
// the new paragraph goes below the whole list, which isn't split in two. In an item with text,
// Enter adds another item.
test.each([
  [list(""), [0, 0], [p("x")]],
  [list("a", "", "b"), [0, 1], [list("a", "b"), p("x")]],
  [list("a"), [0, 0], [list("a", "x")]],
])("Enter in a list, case %#", (before, item, expected) => {
  const editor = openEditor(before);
  Transforms.select(editor, Editor.end(editor, item));
  editor.insertBreak();
  editor.insertText("x");
  expect(editor.children).toEqual(expected);
});

test.each<[RichTextElement["type"], string, (editor: Editor) => void, RichTextElement[]]>([
  ["block-quote", "below it", (editor) => editor.insertBreak(), [block("block-quote", "a"), p("x")]],
  ["block-quote", "in its place", (editor) => editor.deleteBackward("character"), [p("x")]],
  ["heading-two", "over it", (editor) => Transforms.select(editor, []), [p("x")]],
])("what is written after a %s, %s, is a paragraph", (type, _place, prepare, expected) => {
  const editor = openEditor(block(type, "a"));
  prepare(editor);
  editor.insertText("x");
  expect(editor.children).toEqual(expected);
  // The preparation and the "x" happen in the same tick and count as one change, so one undo has
  // to restore the text and the block type together.
  editor.undo();
  expect(editor.children).toEqual([block(type, "a")]);
});

test("a soft break in a list stays in its item", () => {
  const editor = openEditor(list("a"));
  // In contrast to insertBreak, this puts a newline character into the item's text.
  editor.insertSoftBreak();
  editor.insertText("b");
  expect(editor.children).toEqual([list("a\nb")]);
});

test("a pause ends an undo step, but not within one change, and a pasted text is a step of its own", async () => {
  // Only Date is faked, for the undo steps measure pauses with Date.now(). Promises stay real, as
  // the test needs them to end a change.
  vi.useFakeTimers({ toFake: ["Date"] });
  const editor = openEditor(p(""));
  async function type(text: string) {
    for (const character of text) {
      editor.insertText(character);
      // Slate clears editor.operations in a microtask. Without this wait all characters would
      // belong to one change, and no pause could start a new step.
      await Promise.resolve();
    }
  }
  await type("Hello");
  vi.advanceTimersByTime(2000);
  await type(" Tom");
  paste(editor, { "text/plain": " Becker" });
  await Promise.resolve();
  await type("!");
  vi.advanceTimersByTime(2000);
  Transforms.select(editor, []);
  await type("x");
  // Each undo is followed by a snapshot of the text, newest step first. The steps were "Hello", "
  // Tom", the pasted " Becker", "!" and the "x" that replaced everything, so the fifth undo leaves
  // nothing.
  const undone = [0, 1, 2, 3, 4].map(() => {
    editor.undo();
    return Editor.string(editor, []);
  });
  // Comes before the assertion, so that a failure there doesn't leave the fake clock to later
  // tests.
  vi.useRealTimers();
  expect(undone).toEqual(["Hello Tom Becker!", "Hello Tom Becker", "Hello Tom", "Hello", ""]);
});

test.each([
  ["saved", (editor: Editor, path: number[]) => saveLink(editor, path, { url: "https://shop.example", label: "Shop" })],
  ["cancelled", cancelNewLink],
])("undoing a link that was %s leaves none without a URL", async (_name, finish) => {
  const editor = openEditor(p("help"));
  Transforms.select(editor, []);
  let path: number[] = [];
  toggleLink(editor, (inserted) => {
    path = inserted;
  });
  // Ends the change that inserted the link, as when an agent fills in the URL some time later.
  // Undo must still go back to before the link, and not stop at one with an empty URL.
  await Promise.resolve();
  finish(editor, path);
  editor.undo();
  expect(editor.children).toEqual([p("help")]);
});

// "b" is typed at the end of the bold "a", where Slate alone would continue the mark. Italic is
// switched on with no selection and so applies to the "c" typed next, but the line break ends it
// before "d".
test("formatting spreads neither past its selection nor to the next line", () => {
  const editor = openEditor(p("a"));
  Transforms.select(editor, []);
  toggleMark(editor, "bold");
  Transforms.collapse(editor, { edge: "end" });
  editor.insertText("b");
  toggleMark(editor, "italic");
  editor.insertText("c");
  editor.insertBreak();
  editor.insertText("d");
  expect(editor.children).toEqual([p({ text: "a", bold: true }, "b", { text: "c", italic: true }), p("d")]);
});

test("a signature is no message, and comes and goes without touching the text", () => {
  const editor = openEditor(p(""));
  insertTicketSignature(editor, [p("Tom")]);
  // The first newline ends the agent's empty paragraph, the second the empty paragraph that
  // separates it from the signature. The text isn't empty, yet the document counts as empty,
  // because nobody wrote anything.
  expect(getPlainText(editor.children)).toBe("\n\nTom");
  expect(isDocumentEmpty(editor.children)).toBe(true);
  editor.insertText("a");
  toggleList(editor, "bulleted-list");
  removeTicketSignature(editor);
  insertTicketSignature(editor, [p("Tom")]);
  // The list stays, and there is one separating paragraph, so removing the signature took the old
  // one along.
  expect(editor.children).toEqual([list("a"), p(""), { ...p(p("Tom")), signature: true }]);
});

test("the caret goes above a new signature before the next key moves it", async () => {
  const editor = openEditor(p(""));
  insertTicketSignature(editor, [p("Tom")]);
  const goToEnd = () => Transforms.select(editor, Editor.end(editor, []));
  // As the click on the text does.
  goToEnd();
  // Nothing is awaited between the event and the check, so the caret has to move while keydown is
  // being dispatched. After that the move is used up, and a caret set later stays where it is.
  window.dispatchEvent(new KeyboardEvent("keydown"));
  expect(editor.selection?.anchor).toEqual(Editor.start(editor, []));
  goToEnd();
  await sleep();
  expect(editor.selection?.anchor).toEqual(Editor.end(editor, []));
});

test("text typed over a selection that reaches into the signature is the agent's own", () => {
  const editor = openEditor(p(""));
  insertTicketSignature(editor, [p("Tom"), p("Care")]);
  Transforms.select(editor, []);
  // Takes out the signature along with the text, so the "a" lands in an ordinary paragraph and a
  // new signature can be added below it.
  editor.deleteFragment();
  editor.insertText("a");
  expect(editor.children).toEqual([p("a")]);
  insertTicketSignature(editor, [p("Tom")]);
  expect(editor.children).toEqual([p("a"), p(""), { ...p(p("Tom")), signature: true }]);
});

test("text typed into the signature is the agent's own, until it is undone", () => {
  const editor = openEditor(p(""));
  insertTicketSignature(editor, [p("Tom"), p("Care")]);
  Transforms.select(editor, Editor.end(editor, []));
  editor.insertBreak();
  editor.insertText("PS");
  // The edited signature loses its wrapper and its flag, and its lines become top-level
  // paragraphs. The caret moves with its text: "PS" is the fifth block, hence path [4, 0].
  expect(editor.children).toEqual([p(""), p(""), p("Tom"), p("Care"), p("PS")]);
  expect(editor.selection?.anchor).toEqual({ path: [4, 0], offset: 2 });
  while (editor.history.undos.length > 0) editor.undo();
  expect(isDocumentEmpty(editor.children)).toBe(true);
});

test("a reply that is moved to another one doesn't bring a second signature", () => {
  const moved = openEditor(p(""));
  const editor = openEditor(p(""));
  for (const reply of [moved, editor]) insertTicketSignature(reply, [p("Tom"), p("Care")]);
  Transforms.select(moved, Editor.start(moved, []));
  moved.insertText("Hello ");
  // Covers the whole reply, its signature included, which the other editor already has.
  const all = Editor.fragment(moved, []);
  Transforms.select(editor, Editor.start(editor, []));
  editor.insertFragment(all);
  // Lands right behind "Hello ", so the caret follows the inserted text and doesn't end up in the
  // signature.
  editor.insertText("Mia");
  const signature = { ...p(p("Tom"), p("Care")), signature: true };
  expect(editor.children).toEqual([p("Hello Mia"), p(""), signature]);
  // What replaces all text replaces the signature, too.
  Transforms.select(editor, []);
  editor.insertFragment(all);
  expect(getPlainText(editor.children)).toBe("Hello \n\nTom\nCare");
});

test("an attachment is unused unless an image or a tile refers to it", () => {
  const file = (ID: string, cid = `cid-${ID}`) => ({ ID, cid, name: ID, url: `/files/${cid}` });
  const document = [p({ ...block("image", ""), resourceID: "uploaded" }, { ...block("image", ""), cid: "logo" })];
  const attachments = [file("uploaded"), file("merged", "logo"), file("twice", "logo"), file("tile"), file("deleted")];
  // "uploaded" is found by its resourceID and "tile" by the list of IDs. "merged" and "twice"
  // share the cid "logo", but one image uses up only the first of them, so "twice" is reported
  // together with "deleted", which nothing mentions.
  expect(findUnusedAttachments(attachments, document, ["tile"]).map(({ ID }) => ID)).toEqual(["twice", "deleted"]);
});

test("what no event changes, such as text that was typed before the editor was there, is on the page before the next key", async () => {
  const editor = openEditor(p(""));
  const { container } = await render(
    <Slate editor={editor} initialValue={editor.children}>
      <Editable />
    </Slate>,
  );
  await sleep(0);
  editor.insertText("Hello");
  // Waits for a single microtask, so the text has to be in the DOM by then. An update put off to a
  // later task would fail here.
  await Promise.resolve();
  expect(container.textContent).toContain("Hello");
});
