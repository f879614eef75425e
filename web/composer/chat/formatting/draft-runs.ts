import { $createLinkNode, $isLinkNode } from "@lexical/link";
import { $createParagraphNode, $generateNodesFromRawText, $getRoot, $isTextNode, type LexicalNode } from "lexical";
import { safeLink } from "@/foundation/links/safe-link";
import type { DraftRun } from "@/stores/inbox-chats/inbox-chats.types";
import { $getLeaves } from "../../editor/editor-text";

function $toRun(leaf: LexicalNode): DraftRun {
  const run = { text: leaf.getTextContent(), format: $isTextNode(leaf) ? leaf.getFormat() : 0 };
  const parent = leaf.getParent();
  // A link whose dialog is still open has no valid URL yet.
  return $isLinkNode(parent) && safeLink(parent.getURL(), { inMessage: true }) ? { ...run, url: parent.getURL() } : run;
}

/** The editor's content in the form in which it is stored; undefined when it is plain text. */
export function $getDraftRuns(): DraftRun[] | undefined {
  const runs = $getLeaves($getRoot()).map($toRun);
  return runs.some(({ format, url }) => format !== 0 || url) ? runs : undefined;
}

/** Replaces the editor's content by stored runs, inside an update. */
export function $setDraftRuns(runs: readonly DraftRun[]): void {
  const paragraph = $createParagraphNode();
  $getRoot().clear().append(paragraph);
  for (const { text, format, url } of runs) {
    const nodes = $generateNodesFromRawText(text).map((node) => ($isTextNode(node) ? node.setFormat(format) : node));
    const last = paragraph.getLastChild();
    if (!url) paragraph.append(...nodes);
    else if ($isLinkNode(last) && last.getURL() === url) last.append(...nodes);
    else paragraph.append($createLinkNode(url).append(...nodes));
  }
  paragraph.selectEnd();
}
