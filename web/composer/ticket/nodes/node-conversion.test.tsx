/*
 * Checks the conversion between ticket documents and Lexical nodes, using the composer's real node
 * configuration. `load` puts a document into an editor without a DOM; the tests then compare the
 * converted document or the serialized state.
 */
import { $getRoot, createEditor } from "lexical";
import { expect, test } from "vitest";
import type { RichTextDocument, RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { NODE_EDITOR_CONFIG } from "./NodeTicketEditable";
import { $toDocument, $toNodes } from "./node-conversion";

const paragraph = (...children: RichTextNode[]): RichTextNode => ({ type: "paragraph", children });

function load(document: RichTextDocument) {
  // A failing update would otherwise only be logged, and the test would go on with an incomplete
  // editor.
  const editor = createEditor({ ...NODE_EDITOR_CONFIG, onError: (error) => expect.unreachable(error.message) });
  // `discrete` commits synchronously, so callers can read the state as soon as `load` returns.
  editor.update(() => void $getRoot().append(...$toNodes(document)), { discrete: true });
  return editor;
}

test("a document survives the editor and its serialized state", () => {
  const empty = [{ text: "" }];
  const document: RichTextDocument = [
    { type: "heading-two", align: "center", children: [{ text: "Title" }] },
    paragraph({ text: "one\ntwo", bold: true }, { type: "link", url: "https://a.example", children: [{ text: "a" }] }),
    paragraph({ text: "", italic: true }),
    paragraph({ type: "image", url: "https://a.example/a.png", cid: "a", children: empty }),
    { type: "numbered-list", children: [{ type: "list-item", children: [{ text: "item" }] }] },
    { type: "htmlSnippet", content: "<b>kept</b>", children: empty },
    { type: "paragraph", signature: true, children: [paragraph({ text: "Nora" })] },
  ];
  const editor = load(document);
  // Going through JSON also covers how each node type writes and reads its own fields, not just
  // the conversion.
  const state = editor.parseEditorState(JSON.stringify(editor.getEditorState()));
  expect(state.read(() => $toDocument($getRoot().getChildren()))).toEqual(document);
});

test("a line feed becomes a line break with the leaf's format, and a bare empty leaf nothing", () => {
  const { root } = load([paragraph({ text: "a\nb", bold: true }), paragraph({ text: "" })])
    .getEditorState()
    .toJSON();
  // Format 1 is Lexical's bit for bold.
  const bold = (type: string) => ({ type, format: 1 });
  expect(root.children).toMatchObject([
    { children: [bold("text"), bold("ticketing-linebreak"), bold("text")] },
    { children: [] },
  ]);
});

test("a serialized line break's stored marks move into its format", () => {
  const editor = load([paragraph({ text: "a\nb" })]);
  const stored = '"$":{"properties":{"bold":true,"color":"red"}},"type":"ticketing-linebreak"';
  // Replaces the first match only, which is enough for the single line break in "a\nb". Bold then
  // becomes format 1, while the color, which has no format bit, stays in the properties.
  const json = JSON.stringify(editor.getEditorState()).replace('"type":"ticketing-linebreak"', stored);
  expect(editor.parseEditorState(json).toJSON().root.children).toEqual([
    expect.objectContaining({
      children: expect.arrayContaining([expect.objectContaining({ format: 1, $: { properties: { color: "red" } } })]),
    }),
  ]);
});
