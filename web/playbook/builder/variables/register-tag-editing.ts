import { mergeRegister } from "@lexical/utils";
import {
  $getNearestNodeFromDOMNode,
  $getSelection,
  $isRangeSelection,
  CLICK_COMMAND,
  COMMAND_PRIORITY_CRITICAL,
  CONTROLLED_TEXT_INSERTION_COMMAND,
  CUT_COMMAND,
  FORMAT_TEXT_COMMAND,
  INSERT_LINE_BREAK_COMMAND,
  INSERT_PARAGRAPH_COMMAND,
  KEY_ARROW_LEFT_COMMAND,
  KEY_ARROW_RIGHT_COMMAND,
  KEY_BACKSPACE_COMMAND,
  KEY_DELETE_COMMAND,
  KEY_DOWN_COMMAND,
  KEY_TAB_COMMAND,
  type LexicalCommand,
  type LexicalEditor,
  type NodeKey,
  PASTE_COMMAND,
} from "lexical";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { $getInsertionPoint, $indentLines, $insertText } from "./editor-value";
import {
  $findInlineAtCaret,
  $getSelectedInline,
  $moveCaretPast,
  $removeInline,
  $selectAsText,
  $selectInline,
} from "./inline-nodes";
import { $isVariableTag } from "./VariableTagNode";

const INDENTATION = "  ";
const SCROLL_MARGIN = 8;

/** In a field of one line, brings a pill into view once it is rendered. */
export function scrollTagIntoView(editor: LexicalEditor, key: NodeKey): void {
  requestAnimationFrame(() => {
    const root = editor.getRootElement();
    const tag = editor.getElementByKey(key)?.getBoundingClientRect();
    if (!root || !tag) return;
    const area = root.getBoundingClientRect();
    if (tag.right > area.right) root.scrollLeft += tag.right - area.right + SCROLL_MARGIN;
    else if (tag.left < area.left) root.scrollLeft -= area.left - tag.left + SCROLL_MARGIN;
  });
}

interface EditingOptions {
  singleLine: boolean;
  sources: readonly VariableSource[];
}

/** Keeps the field to plain text, in one line where it has only one. */
export function registerPlainText(editor: LexicalEditor, { singleLine, sources }: EditingOptions): () => void {
  function insert(data: DataTransfer | null | undefined): boolean {
    const text = data?.getData("text/plain").replace(/\r\n?/g, "\n");
    if (!text) return false;
    const lastTag = $insertText(singleLine ? text.replaceAll("\n", " ") : text, sources);
    if (singleLine && lastTag) scrollTagIntoView(editor, lastTag.getKey());
    return true;
  }
  const on = <Payload>(command: LexicalCommand<Payload>, handle: (payload: Payload) => boolean) =>
    editor.registerCommand(command, handle, COMMAND_PRIORITY_CRITICAL);

  return mergeRegister(
    on(PASTE_COMMAND, (event) => {
      const isInserted = insert("clipboardData" in event ? event.clipboardData : undefined);
      if (isInserted) event.preventDefault();
      return isInserted;
    }),
    // Text that is dropped, or replaced by the spelling check.
    on(CONTROLLED_TEXT_INSERTION_COMMAND, (event) => typeof event !== "string" && insert(event.dataTransfer)),
    on(FORMAT_TEXT_COMMAND, () => true),
    on(INSERT_PARAGRAPH_COMMAND, () => singleLine),
    on(INSERT_LINE_BREAK_COMMAND, () => {
      if (!singleLine) $getInsertionPoint().insertParagraph();
      return true;
    }),
  );
}

/** Lets the caret, keys and clicks treat a pill as one character. */
export function registerTagEditing(
  editor: LexicalEditor,
  { singleLine }: Pick<EditingOptions, "singleLine">,
): () => void {
  const on = <Payload>(command: LexicalCommand<Payload>, handle: (payload: Payload) => boolean) =>
    editor.registerCommand(command, handle, COMMAND_PRIORITY_CRITICAL);

  const registerKey = (
    command: LexicalCommand<KeyboardEvent>,
    direction: "backward" | "forward",
    isIgnored: (event: KeyboardEvent) => boolean,
    $apply: typeof $moveCaretPast,
  ) =>
    on(command, (event) => {
      const tag = isIgnored(event) ? undefined : $findInlineAtCaret($isVariableTag, direction);
      if (!tag) return false;
      event.preventDefault();
      $apply(tag, direction);
      if (singleLine) scrollTagIntoView(editor, tag.getKey());
      return true;
    });
  const hasShift = ({ shiftKey }: KeyboardEvent) => shiftKey;
  const never = () => false;

  /** Entering text in place of a selected pill needs a selection of text. */
  function $replaceSelectedTag(): false {
    const tag = $getSelectedInline($isVariableTag);
    if (tag) $selectAsText(tag);
    return false;
  }

  return mergeRegister(
    registerKey(KEY_ARROW_LEFT_COMMAND, "backward", hasShift, $moveCaretPast),
    registerKey(KEY_ARROW_RIGHT_COMMAND, "forward", hasShift, $moveCaretPast),
    registerKey(KEY_BACKSPACE_COMMAND, "backward", never, $removeInline),
    registerKey(KEY_DELETE_COMMAND, "forward", never, $removeInline),
    on(KEY_TAB_COMMAND, (event) => {
      const selection = $getSelection();
      if (singleLine || event.shiftKey || !$isRangeSelection(selection)) return false;
      event.preventDefault();
      if (selection.isCollapsed()) selection.insertText(INDENTATION);
      else $indentLines(selection, INDENTATION);
      return true;
    }),
    on(CLICK_COMMAND, ({ target }) => {
      if (!(target instanceof Element) || target.closest("[data-variable-remove-button]")) return false;
      const tag = $getNearestNodeFromDOMNode(target);
      if (!$isVariableTag(tag)) return false;
      $selectInline(tag);
      editor.getRootElement()?.focus({ preventScroll: true });
      return true;
    }),
    on(CUT_COMMAND, $replaceSelectedTag),
    on(KEY_DOWN_COMMAND, ({ key, ctrlKey, metaKey }) =>
      (key.length === 1 && !ctrlKey && !metaKey) || key === "Enter" || key === "Process"
        ? $replaceSelectedTag()
        : false,
    ),
  );
}
