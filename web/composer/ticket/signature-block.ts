import { Editor, Element, Node, type Operation, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { getEmptyParagraph, hasContent, isElement, isLeaf } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextDocument, RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { toEditableDocument } from "./editable-document";
import { changeAndForgetHistory, getContentEnd } from "./editor-commands";

export const isSignatureBlock = (node: unknown): boolean => isElement(node) && node.signature === true;

export const hasSignature = (document: RichTextDocument): boolean => document.some(isSignatureBlock);

/** Whether the agent has written nothing: a signature alone is no message, an image alone is one. */
export const isDocumentEmpty = (document: RichTextDocument): boolean =>
  !hasContent(document.filter((node) => !isSignatureBlock(node)));

function isEmptyParagraph(node: RichTextNode | undefined): boolean {
  if (!isElement(node) || node.type !== "paragraph" || node.children.length !== 1) return false;
  return isLeaf(node.children[0]) && node.children[0].text === "";
}

/** Whether the editor looks untouched, so that its placeholder fits. */
export function isInitialDocument(document: RichTextDocument): boolean {
  const own = document.filter((node) => !isSignatureBlock(node));
  return own.every(isEmptyParagraph) && own.length <= (hasSignature(document) ? 2 : 1);
}

/** Appends the signature below a blank line, and then puts the caret behind what is written above it. */
export function insertTicketSignature(editor: Editor, signature: RichTextDocument): void {
  const at = editor.children.length;
  const separator = at > 1 && isEmptyParagraph(editor.children.at(-1)) ? [] : [getEmptyParagraph()];
  const block: Element = { type: "paragraph", signature: true, children: toEditableDocument(signature) };
  HistoryEditor.withoutSaving(editor, () => {
    Transforms.insertNodes(editor, [...separator, block], { at: [at], select: false });
  });
  const inserted = editor.children;
  // The click that focused the editor places its own caret first. The next key acts there in any case.
  const timer = setTimeout(placeCaret);
  window.addEventListener("keydown", placeCaret, { capture: true });
  function placeCaret(): void {
    clearTimeout(timer);
    window.removeEventListener("keydown", placeCaret, { capture: true });
    if (editor.children === inserted) Transforms.select(editor, getContentEnd(editor));
  }
}

export function removeTicketSignature(editor: Editor): void {
  changeAndForgetHistory(editor, () => {
    Editor.withoutNormalizing(editor, () => {
      const index = editor.children.findIndex(isSignatureBlock);
      if (index === -1) return;
      Transforms.removeNodes(editor, { at: [index] });
      if (index > 1 && isEmptyParagraph(editor.children[index - 1]))
        Transforms.removeNodes(editor, { at: [index - 1] });
    });
  });
}

function changesSignature(editor: Editor, operation: Operation): boolean {
  if (!("path" in operation) || operation.path.length < 2 || HistoryEditor.isSaving(editor) === false) return false;
  if (!isSignatureBlock(editor.children[operation.path[0] ?? -1])) return false;
  if (operation.type === "insert_node" || operation.type === "remove_node")
    return !Node.isEditor(operation.node) && hasContent([operation.node]);
  return ["insert_text", "remove_text", "split_node"].includes(operation.type);
}

/**
 * Keeps the agent's own text out of the signature block, where it would count as no text and go with the signature:
 * once the agent changes it, a signature is ordinary text.
 */
export function withSignatureBlock(editor: Editor): Editor {
  const { apply, normalizeNode } = editor;
  let isEdited = false;
  editor.apply = (operation) => {
    isEdited ||= changesSignature(editor, operation);
    apply(operation);
  };
  editor.normalizeNode = (entry, options) => {
    if (!Node.isEditor(entry[0])) return normalizeNode(entry, options);
    const wasEdited = isEdited;
    isEdited = false;
    const index = editor.children.findIndex(isSignatureBlock);
    const block = editor.children[index];
    if (!Element.isElement(block)) return normalizeNode(entry, options);
    if (!hasContent([block])) {
      Transforms.removeNodes(editor, { at: [index] });
      if (editor.children.length === 0) Transforms.insertNodes(editor, getEmptyParagraph(), { at: [0], select: true });
    } else if (wasEdited) Transforms.unwrapNodes(editor, { at: [index] });
    else if (index === 0) Transforms.insertNodes(editor, getEmptyParagraph(), { at: [0], select: true });
    else normalizeNode(entry, options);
  };
  return editor;
}
