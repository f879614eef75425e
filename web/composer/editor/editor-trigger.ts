import {
  $getSelection,
  $isRangeSelection,
  $isTextNode,
  BLUR_COMMAND,
  COMMAND_PRIORITY_LOW,
  type LexicalEditor,
} from "lexical";
import { useCallback, useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";

/** Matches a one-character trigger and its query, the only group, at the end of the text before the caret. */
export type TriggerPattern = RegExp;

function $findTrigger(pattern: TriggerPattern) {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return null;
  const node = selection.anchor.getNode();
  if (!$isTextNode(node) || node.hasFormat("code")) return null;
  const end = selection.anchor.offset;
  // The last character of a formatted neighbour decides whether this node starts a word.
  const before = node.getPreviousSibling()?.getTextContent().slice(-1) ?? "";
  const query = pattern.exec(before + node.getTextContent().slice(0, end))?.[1];
  const start = end - (query?.length ?? 0) - 1;
  return query === undefined || start < 0 ? null : { node, query, start, end };
}

/** Replaces the trigger and its query at the caret, inside an update. Returns false when there is none. */
export function $replaceTrigger(pattern: TriggerPattern, text: string): boolean {
  const trigger = $findTrigger(pattern);
  if (!trigger) return false;
  const selection = trigger.node.select(trigger.start, trigger.end);
  if (text) selection.insertRawText(text);
  else selection.removeText();
  return true;
}

/**
 * The query that is being typed after a trigger, or null. A dismissed trigger stays closed while the agent types on.
 * Other typing causes no render.
 */
export function useEditorTrigger(editor: LexicalEditor, pattern: TriggerPattern) {
  const subscribe = useCallback((onChange: () => void) => editor.registerUpdateListener(onChange), [editor]);
  const snapshot = useSyncExternalStore(subscribe, () =>
    editor.getEditorState().read(() => {
      const trigger = editor.isEditable() && $findTrigger(pattern);
      return trigger ? `${trigger.start}\n${trigger.query}` : "";
    }),
  );
  const [position = "", query = null] = snapshot.split("\n");
  const [dismissedAt, setDismissedAt] = useState<string>();
  if (dismissedAt !== undefined && dismissedAt !== position) setDismissedAt(undefined);

  const dismiss = () => setDismissedAt(position);
  const dismissOnBlur = useEffectEvent(dismiss);
  const isOpen = query !== null && dismissedAt !== position;
  useEffect(() => {
    if (!isOpen) return;
    return editor.registerCommand(
      BLUR_COMMAND,
      ({ relatedTarget }) => {
        if (relatedTarget instanceof Element && !relatedTarget.closest("[data-picker-layer]")) dismissOnBlur();
        return false;
      },
      COMMAND_PRIORITY_LOW,
    );
  }, [editor, isOpen]);

  return { query: isOpen ? query : null, dismiss };
}
