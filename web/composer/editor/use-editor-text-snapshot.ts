import type { LexicalEditor } from "lexical";
import { useCallback, useSyncExternalStore } from "react";
import { getEditorText } from "./editor-text";

/** Selects a value from the editor's text; the component re-renders only when that value changes. */
export function useEditorTextSnapshot<Value>(editor: LexicalEditor, select: (text: string) => Value): Value {
  const subscribe = useCallback((onChange: () => void) => editor.registerTextContentListener(onChange), [editor]);
  return useSyncExternalStore(subscribe, () => select(getEditorText(editor)));
}
