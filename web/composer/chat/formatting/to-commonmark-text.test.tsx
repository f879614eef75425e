/*
 * Checks the Markdown export both ways. Each case fills an editor with one paragraph, expects an
 * exact text and flag, and then reads that text back as plain text to compare it with the editor's
 * own content.
 */
import { $createLinkNode, LinkNode } from "@lexical/link";
import {
  $createLineBreakNode,
  $createParagraphNode,
  $createTextNode,
  $getRoot,
  createEditor,
  type LexicalNode,
} from "lexical";
import { expect, test } from "vitest";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { toCommonmarkText } from "./to-commonmark-text";

const plain = (text: string) => $createTextNode(text);
const bold = (text: string) => plain(text).setFormat("bold");
const link = (url: string) => $createLinkNode(url).append(plain("here"));
const br = $createLineBreakNode;

// The nodes come from functions because Lexical creates nodes only inside an update.
test.each<[string, boolean, () => LexicalNode[]]>([
  ["a b", false, () => [plain("a"), bold(" "), plain("b")]],
  ["**ab`c`**", true, () => [bold("ab"), bold("c").toggleFormat("code")]],
  ["&#97;**(b)**&#99;", true, () => [plain("a"), bold("(b)"), plain("c")]],
  ["Hi\\![here](https://a.com/\\(1\\))", true, () => [plain("Hi!"), link("https://a.com/(1)")]],
  ["here", false, () => [link("javascript:alert(1)")]],
  ["1\\. **a** \\\n\\\n\\# \\<b> x_y", true, () => [plain("1."), bold(" a "), br(), br(), plain("# <b> x_y")]],
])("exports %j, which reads back as the editor's text", (text, isFormatted, createNodes) => {
  const editor = createEditor({ nodes: [LinkNode] });
  // A discrete update is committed at once, so the reads below already see the nodes.
  editor.update(() => void $getRoot().append($createParagraphNode().append(...createNodes())), { discrete: true });
  expect(editor.read(toCommonmarkText)).toEqual({ text, isFormatted });
  expect(markdownToPlainText(text)).toBe(editor.read(() => $getRoot().getTextContent()));
});
