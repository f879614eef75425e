import { expect, test } from "vitest";
import { createTicketEditor } from "@/composer/ticket/create-ticket-editor";
import type { RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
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
  const editor = Object.assign(createTicketEditor(), { children: before, selection });
  const { text, textRange } = getRefinementTarget(editor);
  expect(text).toBe(expected);
  if (textRange) replaceTarget(editor, textRange, text.toUpperCase());
  expect(editor.children).toEqual(after);
  editor.undo();
  expect(editor.children).toEqual(before);
});
