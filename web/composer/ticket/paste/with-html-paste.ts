import { type Editor, Range, Transforms } from "slate";
import { hasContent, isElement, isInlineNode, isLeaf, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { toEditableDocument } from "../editable-document";
import { hasSignature, isSignatureBlock } from "../signature-block";
import { deserializeHtml } from "./deserialize-html";
import { fitIn } from "./fit-in";
import { restoreWordLists } from "./word-lists";

/** The editor shows white space as it is, so what a browser would collapse is collapsed first. */
function parseBody(html: string): HTMLElement {
  const page = new DOMParser().parseFromString(html, "text/html");
  restoreWordLists(page);
  for (const cell of page.querySelectorAll("td, th")) {
    // Word processors write a cell as a paragraph, which would tear the row apart.
    const [block, ...others] = cell.querySelectorAll("p, div, li");
    const isWhole = others.length === 0 && block?.textContent.trim() === cell.textContent.trim();
    if (isWhole && block?.matches("p, div")) block.replaceWith(...block.childNodes);
    cell.append(" ");
  }
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    const keepsWhiteSpace = text.parentElement?.closest("pre, [style*='white-space: pre'], [style*='white-space:pre']");
    if (!keepsWhiteSpace) text.textContent = text.textContent?.replace(/[ \t\r\n]+/g, " ") ?? "";
  }
  return page.body;
}

/** A `br` at the end of a block starts no new line. */
function dropLastLineFeed(node: RichTextNode): RichTextNode {
  if (!isElement(node) || isInlineNode(node)) return node;
  const last = node.children.at(-1);
  return isLeaf(last) && last.text === "\n" ? { ...node, children: node.children.with(-1, { text: "" }) } : node;
}

/** A whole reply that is moved to another one leaves its signature behind, and the caret goes to the end of its text. */
function dropSecondSignature(editor: Editor, fragment: RichTextNode[]): RichTextNode[] {
  const end = fragment.findIndex(isSignatureBlock);
  const lastWritten = fragment.slice(0, Math.max(end, 0)).findLastIndex((node) => hasContent([node]));
  return lastWritten >= 0 && hasSignature(editor.children) ? fragment.slice(0, lastWritten + 1) : fragment;
}

export function withHtmlPaste(editor: Editor): Editor {
  const { insertFragment, insertTextData } = editor;

  // Pasted HTML can also carry ready-made nodes in an attribute, which Slate inserts without any conversion.
  editor.insertFragment = (fragment, options) => {
    const { selection } = editor;
    if (!options?.at && selection && Range.isExpanded(selection)) Transforms.delete(editor);
    const nodes = dropSecondSignature(editor, fragment as RichTextNode[]).flatMap((node) =>
      isElement(node) && "signature" in node ? node.children : [node],
    );
    const blocks = toEditableDocument(nodes);
    insertFragment(options?.at ? blocks : fitIn(editor, blocks), options);
  };

  // Slate calls this for data without such nodes, and directly for "paste as plain text", which carries no HTML.
  editor.insertTextData = (data) => {
    const html = data.getData("text/html");
    const nodes = html ? mapNodes(deserializeHtml(parseBody(html)), dropLastLineFeed) : [];
    if (hasContent(nodes)) {
      editor.insertFragment(nodes);
      return true;
    }
    return insertTextData(data);
  };
  return editor;
}
