/*
 * Checks on a real ticket editor that refined text replaces the right part of a reply, keeps links
 * on their words and can be undone. Each test assigns a document to an editor, replaces a range of
 * it, and compares the result with the expected one. The link tests write documents as strings
 * with links in square brackets; toBlock reads that notation and toText writes it, so the two must
 * stay in step.
 */
import { Transforms } from "slate";
import { expect, test } from "vitest";
import { createTicketEditor } from "@/composer/ticket/create-ticket-editor";
import type { RichTextElement, RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { getRefinementTarget, replaceTarget } from "./refinement-target";

const block = (text: string, type: "paragraph" | "list-item" = "paragraph"): RichTextElement => ({
  type,
  children: [{ text }],
});
const list = (...texts: string[]): RichTextElement => ({
  type: "bulleted-list",
  children: texts.map((text) => block(text, "list-item")),
});
const signature: RichTextElement = { type: "paragraph", signature: true, children: [block("Regards")] };

// A case without its own text expects "one" and "two" joined by a line feed. Upper case stands in
// for the service's answer. The last case shows that only the selected items leave their list: two
// become paragraphs and "three" stays in a list.
test.each([
  {
    name: "the whole reply, without its signature",
    before: [block("one"), block("two"), block(""), signature],
    selection: null,
    after: [block("ONE"), block("TWO"), block(""), signature],
  },
  {
    name: "paragraphs with an empty line between them",
    before: [block(""), block("one"), block(""), block("two"), signature],
    text: "one\n\ntwo",
    selection: null,
    after: [block(""), block("ONE"), block(""), block("TWO"), signature],
  },
  {
    name: "selected list items",
    before: [list("one", "two", "three")],
    selection: { anchor: { path: [0, 0, 0], offset: 0 }, focus: { path: [0, 1, 0], offset: 3 } },
    after: [block("ONE"), block("TWO"), list("three")],
  },
])("replaces $name in one undo step", ({ before, selection, after, text: expected = "one\ntwo" }) => {
  // Assigning the children directly is no editor operation, so the history starts empty and the
  // undo below can only take back the replacement.
  const editor = Object.assign(createTicketEditor(), { children: before, selection });
  const { text, textRange } = getRefinementTarget(editor);
  expect(text).toBe(expected);
  if (textRange) replaceTarget(editor, textRange, text.toUpperCase());
  expect(editor.children).toEqual(after);
  editor.undo();
  expect(editor.children).toEqual(before);
});

/** One line for each block, with links in brackets. */
const toText = (nodes: RichTextNode[]): string =>
  nodes
    .map((node) => {
      if (!("children" in node)) return node.text;
      return node.type === "link" ? `[${toText(node.children)}]` : `${toText(node.children)}\n`;
    })
    .join("");

/**
 * Splitting at either bracket puts link texts at the odd indexes: "see [our returns]" gives "see
 * ", "our returns" and "", of which the second becomes a link.
 */
const toBlock = (line: string): RichTextElement => ({
  type: "paragraph",
  children: line
    .split(/[[\]]/)
    .map((text, index) => (index % 2 === 0 ? { text } : { type: "link", url: `/${text}`, children: [{ text }] })),
});

// Each row has the document before, the refined text and the document after, where "|" marks the
// caret. A link goes to the same occurrence of its words as before. In "[a b] or [b]", one "b"
// comes before the second link, so that link looks for the second "b" of "B or a b". This already
// lies in the link "a b", so the link is appended instead.
test.each([
  ["find the [label] her", "Find the Label here.", "Find the [Label] here.|"],
  ["see [our returns]", "See our returns", "See [our returns]|"],
  ["[here]", "Here", "[Here]|"],
  ["Here or [here]", "Here, or here.", "Here, or [here].|"],
  ["there [here]", "There or here", "There or [here]|"],
  ["詳細は[こちら]を", "詳細はこちらを。", "詳細は[こちら]を。|"],
  ["[a] or [b]", "B or a", "[B] or [a]|"],
  ["[a b] or [b]", "B or a b", "B or [a b] [b]|"],
  ["the [label]", "A sticker.", "A sticker. [label]|"],
  ["one here\ntwo [here]\nhere", "One here\ntwo here.\nHere", "One here\ntwo [here].\nHere|"],
])("the links of %j stay in %j", (before, text, after) => {
  const document = before.split("\n").map(toBlock);
  const editor = Object.assign(createTicketEditor(), { children: document, selection: null });
  const { textRange } = getRefinementTarget(editor);
  if (textRange) replaceTarget(editor, textRange, text);
  Transforms.insertText(editor, "|");
  expect(toText(editor.children)).toBe(`${after}\n`);
  // The first undo takes back the "|", the second the whole replacement with its links.
  editor.undo();
  editor.undo();
  expect(editor.children).toEqual(document);
});

test("links that are refined in part keep the rest", () => {
  // Runs from behind the "o" of "one" to behind the "tw" of "two", so one letter of each link lies
  // outside and must stay linked.
  const selection = { anchor: { path: [0, 1, 0], offset: 1 }, focus: { path: [0, 3, 0], offset: 2 } };
  const editor = Object.assign(createTicketEditor(), { children: [toBlock("see [one] and [two]")], selection });
  replaceTarget(editor, selection, "NE AND TW");
  expect(toText(editor.children)).toBe("see [o]NE AND TW[o]\n");
});
