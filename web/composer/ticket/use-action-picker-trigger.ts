import { useState } from "react";
import { Editor, Range, type RangeRef, Transforms } from "slate";
import { ReactEditor, useSlateSelector, useSlateStatic } from "slate-react";
import { ACTION_PICKER_PATTERN, type ActionPickerTrigger } from "../action-picker/action-picker-trigger";
import { focusEditor } from "./editor-commands";

function findTrigger(editor: Editor): { query: string; range: Range } | undefined {
  const { selection } = editor;
  if (!selection || Range.isExpanded(selection)) return undefined;
  const caret = selection.anchor;
  // The whole block counts, so that a slash right after a link or bold text doesn't start a word.
  const block = Editor.above(editor, { match: (node) => "type" in node && Editor.isBlock(editor, node) });
  const before = block ? Editor.string(editor, { anchor: Editor.start(editor, block[1]), focus: caret }) : "";
  const query = ACTION_PICKER_PATTERN.exec(before)?.[1];
  if (query === undefined || query.length >= caret.offset || Editor.leaf(editor, caret)[0].code) return undefined;
  return { query, range: { anchor: { ...caret, offset: caret.offset - query.length - 1 }, focus: caret } };
}

/** The typed command whose action is running. */
const runningCommands = new WeakMap<Editor, RangeRef>();

/** For whoever sends the message or leaves it without waiting for the action. Returns whether there was one. */
export function removeRunningCommand(editor: Editor): boolean {
  const at = runningCommands.get(editor)?.unref();
  if (!at || Range.isCollapsed(at)) return false;
  Transforms.delete(editor, { at });
  return true;
}

/** Follows the "/" that opens the action picker. A dismissed trigger stays closed while the agent types on. */
export function useActionPickerTrigger(): ActionPickerTrigger {
  const editor = useSlateStatic();
  const snapshot = useSlateSelector((current) => {
    const trigger = findTrigger(current);
    return trigger ? `${trigger.range.anchor.path}:${trigger.range.anchor.offset}\n${trigger.query}` : "";
  });
  const [position = "", query = null] = snapshot.split("\n");
  const [dismissedAt, setDismissedAt] = useState<string>();
  if (dismissedAt !== undefined && dismissedAt !== position) setDismissedAt(undefined);
  return {
    query: dismissedAt === position ? null : query,
    dismiss: () => setDismissedAt(position),
    getRootElement: () => editor.view?.getRootElement() ?? ReactEditor.toDOMNode(editor, editor),
    hold() {
      const range = findTrigger(editor)?.range;
      if (range) runningCommands.set(editor, Editor.rangeRef(editor, range, { affinity: "inward" }));
      return {
        release: () => void runningCommands.get(editor)?.unref(),
        remove() {
          removeRunningCommand(editor);
          if (document.activeElement?.closest("[data-picker-layer]")) focusEditor(editor);
        },
      };
    },
  };
}
