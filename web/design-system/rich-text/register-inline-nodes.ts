import { mergeRegister } from "@lexical/utils";
import {
  $createRangeSelectionFromDom,
  $getSelection,
  $isRangeSelection,
  $setSelection,
  COMMAND_PRIORITY_CRITICAL,
  CUT_COMMAND,
  KEY_ARROW_LEFT_COMMAND,
  KEY_ARROW_RIGHT_COMMAND,
  KEY_BACKSPACE_COMMAND,
  KEY_DELETE_COMMAND,
  KEY_DOWN_COMMAND,
  type LexicalCommand,
  type LexicalEditor,
  type LexicalNode,
  type NodeKey,
} from "lexical";
import { noop } from "@/foundation/async/noop";
import {
  $findInlineAtCaret,
  $getSelectedInline,
  $moveCaretPast,
  $removeInline,
  $selectAsText,
  type IsInline,
} from "./inline-nodes";

/** Lets the caret and the keys treat each inline node as one character. */
export function registerInlineNodes<Node extends LexicalNode>(
  editor: LexicalEditor,
  isInline: IsInline<Node>,
  /** The caret has moved past the node, or removed it. */
  onPass: (key: NodeKey) => void = noop,
): () => void {
  const registerKey = (
    command: LexicalCommand<KeyboardEvent>,
    direction: "backward" | "forward",
    $apply: typeof $moveCaretPast,
  ) =>
    editor.registerCommand(
      command,
      (event) => {
        // With Shift, an arrow key changes the selection.
        const isIgnored = $apply === $moveCaretPast && event.shiftKey;
        const node = isIgnored ? undefined : $findInlineAtCaret(isInline, direction);
        if (!node) return false;
        event.preventDefault();
        $apply(node, direction);
        onPass(node.getKey());
        return true;
      },
      COMMAND_PRIORITY_CRITICAL,
    );

  /** A key can arrive before the browser has reported where the last one moved the caret. */
  function $readCaret(): void {
    const known = $getSelection();
    if (!$isRangeSelection(known)) return;
    const actual = $createRangeSelectionFromDom(getSelection(), editor);
    if (actual && !(actual.anchor.is(known.anchor) && actual.focus.is(known.focus))) $setSelection(actual);
  }

  /** Entering text in place of a selected node needs a selection of text. */
  function $replaceSelected(): false {
    const node = $getSelectedInline(isInline);
    if (node) $selectAsText(node);
    return false;
  }

  return mergeRegister(
    registerKey(KEY_ARROW_LEFT_COMMAND, "backward", $moveCaretPast),
    registerKey(KEY_ARROW_RIGHT_COMMAND, "forward", $moveCaretPast),
    registerKey(KEY_BACKSPACE_COMMAND, "backward", $removeInline),
    registerKey(KEY_DELETE_COMMAND, "forward", $removeInline),
    editor.registerCommand(CUT_COMMAND, $replaceSelected, COMMAND_PRIORITY_CRITICAL),
    editor.registerCommand(
      KEY_DOWN_COMMAND,
      ({ key, ctrlKey, metaKey }) => {
        $readCaret();
        const isText = (key.length === 1 && !ctrlKey && !metaKey) || key === "Enter" || key === "Process";
        return isText && $replaceSelected();
      },
      COMMAND_PRIORITY_CRITICAL,
    ),
  );
}
