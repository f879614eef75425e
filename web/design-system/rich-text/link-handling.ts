import { $isLinkNode, $toggleLink, type LinkNode, TOGGLE_LINK_COMMAND } from "@lexical/link";
import { $findMatchingParent } from "@lexical/utils";
import {
  $getNodeByKey,
  $getSelection,
  $isRangeSelection,
  COMMAND_PRIORITY_LOW,
  createCommand,
  type LexicalEditor,
  type LexicalNode,
  type RangeSelection,
} from "lexical";
import { sanitizeLinkUrl } from "./link-url";

/** Asks for the URL of the link at the caret. */
export const OPEN_LINK_EDITOR_COMMAND = createCommand<void>("OPEN_LINK_EDITOR");

function getSelectedNode(selection: RangeSelection): LexicalNode {
  const [anchor, focus] = [selection.anchor.getNode(), selection.focus.getNode()];
  return anchor === focus || !selection.isBackward() ? anchor : focus;
}

export function $getSelectedLink(): LinkNode | null {
  const selection = $getSelection();
  return $isRangeSelection(selection) ? $findMatchingParent(getSelectedNode(selection), $isLinkNode) : null;
}

const NEW_LINK_TEXT = "Link";

/** The key of each editor's last link whose text nobody typed. */
const untypedLinks = new WeakMap<LexicalEditor, string>();

/** Turns the selection, or a new text at the caret, into a link and asks for its URL. Removes the link it is in. */
export function toggleLink(editor: LexicalEditor): void {
  if (editor.read($getSelectedLink)) {
    editor.dispatchCommand(TOGGLE_LINK_COMMAND, null);
    return;
  }
  let isUntyped = false;
  const insertText = () => {
    isUntyped = $insertLinkText(NEW_LINK_TEXT);
  };
  editor.update(insertText, {
    onUpdate() {
      editor.dispatchCommand(TOGGLE_LINK_COMMAND, sanitizeLinkUrl());
      const link = editor.read($getSelectedLink);
      if (link && isUntyped) untypedLinks.set(editor, link.getKey());
      editor.dispatchCommand(OPEN_LINK_EDITOR_COMMAND, undefined);
    },
  });
}

/** Inserts the text at the caret and selects it. A selection stays as it is. Returns whether it has inserted the text. */
export function $insertLinkText(text: string): boolean {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return false;
  selection.insertText(text);
  selection.anchor.set(selection.anchor.key, selection.anchor.offset - text.length, "text");
  return true;
}

/** Leaves the link's text, unless a link that never got a URL has only the text that it came with. */
export function removeLink(editor: LexicalEditor, key: string): void {
  editor.update(() => {
    const link = $getNodeByKey(key);
    if (!$isLinkNode(link)) return;
    const isUntyped = untypedLinks.get(editor) === key && link.getTextContent() === NEW_LINK_TEXT;
    const isLeftEmpty = isUntyped && link.getURL() === sanitizeLinkUrl();
    if (!isLeftEmpty) for (const child of link.getChildren()) link.insertBefore(child);
    link.remove();
  });
}

/** Turns the selection into a link, accepting safe URLs only. */
export function registerLinkHandling(editor: LexicalEditor): () => void {
  return editor.registerCommand(
    TOGGLE_LINK_COMMAND,
    (link) => {
      const url = typeof link === "string" ? link : link?.url;
      if (url !== undefined && url !== sanitizeLinkUrl(url)) return false;
      $toggleLink(link);
      return true;
    },
    COMMAND_PRIORITY_LOW,
  );
}
