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

export function removeLink(editor: LexicalEditor, key: string): void {
  editor.update(() => {
    const link = $getNodeByKey(key);
    if (!$isLinkNode(link)) return;
    for (const child of link.getChildren()) link.insertBefore(child);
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
