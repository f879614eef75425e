import type { LexicalEditor } from "lexical";
import { useCallback, useSyncExternalStore } from "react";
import { getEditorText } from "./editor-text";

/** What `select` makes of the editor's text; the component draws again only when that changes. */
export function useEditorTextSnapshot<Value>(editor: LexicalEditor, select: (text: string) => Value): Value {
  const subscribe = useCallback((onChange: () => void) => editor.registerTextContentListener(onChange), [editor]);
  return useSyncExternalStore(subscribe, () => select(getEditorText(editor)));
}
