import { Editor, Element, Node, type Path, Range, Text, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { normalizeLinkUrl, sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import { isLink, isValidUrl } from "@/foundation/validation/links";
import { ensureSelection } from "../editor-commands";

const DEFAULT_LINK_TEXT = "Link";

/** New links with the default text. Once edited, a link is another object. */
const untypedLinks = new WeakSet<Node>();

const isLinkElement = (node: Node): node is Element => Element.isElement(node) && node.type === "link";

/** New links have no URL yet. A selection over several paragraphs has made one in each. */
const newLinks = { at: [], match: (node: Node) => isLinkElement(node) && !node.url };

/** The target of a text that is one web URL; else the empty string. */
function readUrl(text: string): string {
  if (isValidUrl(text)) return sanitizeLinkUrl(text);
  return /^www\./i.test(text) && isLink(text) ? normalizeLinkUrl(text) : "";
}

function findLink(editor: Editor) {
  const [entry] = Editor.nodes(editor, { match: isLinkElement });
  return entry;
}

function selectAfter(editor: Editor, path: Path): void {
  const after = Editor.after(editor, path);
  if (after) Transforms.select(editor, after);
}

function withoutLinkNormalization(editor: Editor, edit: () => void): void {
  editor.pauseLinkNormalization = true;
  try {
    edit();
  } finally {
    editor.pauseLinkNormalization = false;
  }
}

/** Links the selection, or inserts `text` as a link at the caret. Returns the link's path. */
function wrapLink(editor: Editor, url: string, text: string): Path | undefined {
  if (editor.selection && Range.isExpanded(editor.selection)) {
    Transforms.unwrapNodes(editor, { match: isLinkElement });
    Transforms.wrapNodes(editor, { type: "link", url, children: [] }, { split: true });
    const path = [...Editor.nodes(editor, { match: isLinkElement })].at(-1)?.[1];
    if (path) Transforms.select(editor, Editor.end(editor, path));
    return path;
  }
  Transforms.insertNodes(editor, { type: "link", url, children: [{ text }] });
  return findLink(editor)?.[1];
}

export const unwrapLink = (editor: Editor, at: Path) => Transforms.unwrapNodes(editor, { at, match: isLinkElement });

/** Leaves the text that a new link was made of, but not the one that it came with. */
export function cancelNewLink(editor: Editor): void {
  HistoryEditor.withMerging(editor, () => {
    Transforms.removeNodes(editor, { at: [], match: (node) => untypedLinks.has(node) });
    Transforms.unwrapNodes(editor, newLinks);
  });
}

/** Removes the link at the selection, or else makes one and passes its path to `onInserted`. */
export function toggleLink(editor: Editor, onInserted: (path: Path) => void): void {
  if (editor.view) {
    editor.view.toggleLink();
    return;
  }
  withoutLinkNormalization(editor, () => {
    if (findLink(editor)) return Transforms.unwrapNodes(editor, { match: isLinkElement });
    ensureSelection(editor);
    const selectedText = editor.selection ? Editor.string(editor, editor.selection) : "";
    const path = wrapLink(editor, readUrl(selectedText), DEFAULT_LINK_TEXT);
    if (!path) return;
    if (!selectedText) untypedLinks.add(Node.get(editor, path));
    onInserted(path);
  });
}

export function saveLink(editor: Editor, path: Path, { url, label }: { url: string; label: string }): void {
  const link = Node.get(editor, path);
  const isNew = newLinks.match(link);
  function save(): void {
    Editor.withoutNormalizing(editor, () => {
      Transforms.setNodes(editor, { url }, isNew ? newLinks : { at: path });
      if (label === Node.string(link)) return;
      for (const [, at] of [...Node.children(editor, path, { reverse: true })]) Transforms.removeNodes(editor, { at });
      Transforms.insertNodes(editor, { text: label }, { at: [...path, 0] });
    });
    selectAfter(editor, path);
  }
  withoutLinkNormalization(editor, () => {
    // A new link and its URL are one undo step: half of it would be a link that leads nowhere.
    if (isNew) HistoryEditor.withMerging(editor, save);
    else save();
  });
}

/** Links are inline elements, typed and pasted URLs become links, and links without text are removed. */
export function withLinks(editor: Editor): Editor {
  const { isInline, insertText, insertData, normalizeNode } = editor;
  editor.pauseLinkNormalization = false;
  editor.isInline = (element) => element.type === "link" || isInline(element);

  function insertIfUrl(text: string): boolean {
    const url = readUrl(text);
    const path = url ? wrapLink(editor, url, text) : undefined;
    if (path) selectAfter(editor, path);
    return url !== "";
  }

  editor.insertText = (text, options) => {
    const { selection } = editor;
    if (options?.at) return insertText(text, options);
    const link = text === " " && selection && Range.isCollapsed(selection) ? findLink(editor) : undefined;
    if (link && selection && Editor.isEnd(editor, selection.anchor, link[1])) selectAfter(editor, link[1]);
    if (!insertIfUrl(text)) insertText(text, options);
  };

  editor.insertData = (data) => {
    if (!insertIfUrl(data.getData("text/plain").trim())) insertData(data);
  };

  editor.normalizeNode = (entry, options) => {
    const [node, at] = entry;
    const isEmptyLink = isLinkElement(node) && node.children.every((child) => Text.isText(child) && !child.text);
    if (!isEmptyLink) normalizeNode(entry, options);
    else if (!editor.pauseLinkNormalization) Transforms.removeNodes(editor, { at });
  };
  return editor;
}
