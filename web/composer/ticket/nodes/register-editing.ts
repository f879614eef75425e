import { $findMatchingParent, mergeRegister } from "@lexical/utils";
import {
  $createParagraphNode,
  $createTextNode,
  $getNodeByKey,
  $getSelection,
  $isElementNode,
  $isRangeSelection,
  $isTextNode,
  COMMAND_PRIORITY_CRITICAL,
  COMMAND_PRIORITY_HIGH,
  CONTROLLED_TEXT_INSERTION_COMMAND,
  DROP_COMMAND,
  KEY_DOWN_COMMAND,
  type LexicalEditor,
  PASTE_COMMAND,
  RootNode,
  TextNode,
} from "lexical";
import type { Editor } from "slate";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { isSignatureBlock } from "../signature-block";
import { SET_IMAGE_COMMAND } from "./NodeInlineImage";
import { $setHeldElement, TicketSignatureNode } from "./ticket-nodes";

const OWN_CLIPBOARD_TYPE = "application/x-lexical-editor";

/** Keeps typed text in the link whose end the caret is at. A space leaves it. */
function $typeAtEndOfInline(text: unknown): boolean {
  const selection = $getSelection();
  if (
    typeof text !== "string" ||
    text === "" ||
    text === " " ||
    !$isRangeSelection(selection) ||
    !selection.isCollapsed()
  )
    return false;
  const node = selection.anchor.getNode();
  if (!$isTextNode(node) || selection.anchor.offset !== node.getTextContentSize()) return false;
  const inline = $findMatchingParent(node, (parent) => $isElementNode(parent) && parent.isInline());
  if (!$isElementNode(inline) || !node.is(inline.getLastDescendant())) return false;
  const { format, style } = selection;
  if (format === node.getFormat() && style === node.getStyle())
    node.setTextContent(node.getTextContent() + text).selectEnd();
  else node.insertAfter($createTextNode(text).setFormat(format).setStyle(style)).selectEnd();
  return true;
}

const withoutSpace = (text: string) => text.replace(/\s/g, "");

/** The rules of the ticket document that the framework doesn't know. */
export function registerEditing(editor: LexicalEditor, model: Editor): () => void {
  /** The model reads files, URLs, its own fragments and HTML, and sanitizes them. */
  function insertData(event: Event, data: DataTransfer): boolean {
    event.preventDefault();
    model.insertData(data);
    return true;
  }

  /** Copied nodes can be forged, and a local image would upload whatever its URL points at. */
  const isOwnData = (data: DataTransfer) => {
    const json = data.getData(OWN_CLIPBOARD_TYPE);
    return json !== "" && !json.includes("localImageUrl");
  };

  return mergeRegister(
    // The composer has seen the key first, in the capture phase.
    editor.registerCommand(KEY_DOWN_COMMAND, (event) => event.defaultPrevented, COMMAND_PRIORITY_CRITICAL),
    editor.registerCommand(CONTROLLED_TEXT_INSERTION_COMMAND, $typeAtEndOfInline, COMMAND_PRIORITY_HIGH),
    editor.registerCommand(
      PASTE_COMMAND,
      (event) => {
        const data = event instanceof ClipboardEvent ? event.clipboardData : null;
        return data !== null && !isOwnData(data) && insertData(event, data);
      },
      COMMAND_PRIORITY_HIGH,
    ),
    editor.registerCommand(
      DROP_COMMAND,
      (event) =>
        event.dataTransfer !== null && event.dataTransfer.files.length > 0 && insertData(event, event.dataTransfer),
      COMMAND_PRIORITY_HIGH,
    ),
    editor.registerCommand(
      SET_IMAGE_COMMAND,
      ({ nodeKey, element }) => {
        const image = $getNodeByKey(nodeKey);
        if (image && element) $setHeldElement(image, element);
        else image?.remove();
        return true;
      },
      COMMAND_PRIORITY_HIGH,
    ),
    // Once the agent changes it, a signature is ordinary text.
    editor.registerNodeTransform(TextNode, (text) => {
      const signature = $findMatchingParent(text, (parent) => parent instanceof TicketSignatureNode);
      const unchanged = getPlainText(model.children.filter(isSignatureBlock));
      if (!signature || withoutSpace(signature.getTextContent()) === withoutSpace(unchanged)) return;
      for (const child of signature.getChildren()) signature.insertBefore(child);
      signature.remove();
    }),
    // Text in the signature counts as no text, so there must be a line above it.
    editor.registerNodeTransform(RootNode, (root) => {
      const first = root.getFirstChild();
      if (first instanceof TicketSignatureNode) first.insertBefore($createParagraphNode()).selectStart();
    }),
  );
}
